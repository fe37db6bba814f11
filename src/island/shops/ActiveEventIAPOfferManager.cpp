/*
 * Chooses what to show when island energy runs short, and adds a HUD button for the coin offer. A
 * purchase of the island's own offer is saved, so later visits skip it.
 */
#include "island/shops/ActiveEventIAPOfferManager.h"

#include "economy/energyshop/EnergyView.h"
#include "economy/offers/IAPOfferManager.h"
#include "engine/core/Log.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/hud/HudEventButton.h"

// For whoever runs short of coins on any island.
static constexpr int coinOfferId = 19;

void ActiveEventIAPOfferManager::OnStart() {
	// Added before the early return below: the purchase has to be noticed even where there is no
	// button.
	IAPOfferManager::Instance()->onOfferBought.Add(this, [this](int id) {
		if (id == offerId)
			hasBought.Set(true);
	});
	const OfferConfig* coins = OfferConfig::Find(coinOfferId);
	if (!coins)
		LogError("offers.json has no offer {}", coinOfferId);
	if (!coins || !Hud::Instance() || !IAPOfferManager::IsOfferEnable())
		return;
	Hud::Instance()->Add<HudEventButton>(Hud::Offers, "coinOffer", 195, coins->picture)->onClick.Add(this, [] {
		IAPOfferManager::Instance()->ShowIAPOffer(coinOfferId);
	});
}

bool ActiveEventIAPOfferManager::OfferEnergy() {
	if (!wasOffered && !*hasBought) {
		// Counts as offered only if offers are enabled. Otherwise the answer is false, the shop
		// opens, and the next shortage tries again.
		wasOffered = IAPOfferManager::IsOfferEnable();
		if (wasOffered)
			IAPOfferManager::Instance()->ShowIAPOffer(offerId);
		return wasOffered;
	}
	// Flipped before use: the first time here shows the store's offers, the second returns false
	// for the shop, the third shows the offers again.
	wereStoreOffersShown = !wereStoreOffersShown;
	if (wereStoreOffersShown)
		GameplayUIManager::GetView<EnergyView>()->Show(EnergyView::Offers);
	return wereStoreOffersShown;
}
