// An area that an offer of the store opens, from a certain level on. It opens in the moment in which the offer was
// bought; if the board wasn't there then, as soon as it is.
#pragma once

#include "board/cells/GemAreaUnlocker.h"

class IAPAreaUnlocker : public GemAreaUnlocker {
public:
	struct Offer {
		// One of content/offers.json that can be bought once, and that nothing else starts.
		int offerId = 0;
		// As the player sees it.
		int level = 1;
	};

	explicit IAPAreaUnlocker(Offer offer)
		: GemAreaUnlocker({.gems = 0, .level = offer.level}), offerId(offer.offerId) {}

	void OnAreaLoad() override;

protected:
	void AskToBuy() override;

private:
	void OpenIfBought();

	const int offerId;
};
JSON_FIELDS(IAPAreaUnlocker::Offer, offerId, level)
