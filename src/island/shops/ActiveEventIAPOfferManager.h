// Answers a shortage of island energy: first with the island's own offer, once in each visit until it was bought; after that by
// turns with what the store and what the shop sells.
#pragma once

#include "framework/Manager.h"
#include "framework/data/Saved.h"

class ActiveEventIAPOfferManager : public Manager<ActiveEventIAPOfferManager> {
public:
	// One of content/offers.json.
	explicit ActiveEventIAPOfferManager(int offerId) : offerId(offerId) {}

	// False if the shop should open as usual.
	bool OfferEnergy();

	void OnStart() override;

private:
	const int offerId;
	Saved<bool> hasBought{"HasBuyActiveEventOneTimeOffer"};
	bool wasOffered = false, wereStoreOffersShown = false;
};
