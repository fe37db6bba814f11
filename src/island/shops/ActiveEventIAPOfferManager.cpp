#include "island/shops/ActiveEventIAPOfferManager.h"

#include "economy/energyshop/EnergyView.h"
#include "economy/offers/IAPOfferManager.h"
#include "framework/GameplayUIManager.h"

void ActiveEventIAPOfferManager::OnStart() {
	IAPOfferManager::Instance()->onOfferBought.Add(this, [this](int id) {
		if (id == offerId)
			hasBought.Set(true);
	});
}

bool ActiveEventIAPOfferManager::OfferEnergy() {
	if (!wasOffered && !*hasBought) {
		wasOffered = IAPOfferManager::IsOfferEnable();
		if (wasOffered)
			IAPOfferManager::Instance()->ShowIAPOffer(offerId);
		return wasOffered;
	}
	wereStoreOffersShown = !wereStoreOffersShown;
	if (wereStoreOffersShown)
		GameplayUIManager::GetView<EnergyView>()->Show(EnergyView::Offers);
	return wereStoreOffersShown;
}
