/*
 * Opens a board area once its store offer counts as finished, checked after a purchase and again
 * when the area items have loaded.
 */
#include "economy/offers/IAPAreaUnlocker.h"

#include "board/cells/AreaManager.h"
#include "economy/offers/IAPOfferManager.h"

void IAPAreaUnlocker::OnAreaLoad() {
	GemAreaUnlocker::OnAreaLoad();
	if (area->IsAreaUnlock())
		return;
	IAPOfferManager::Instance()->onOfferBought.Add(this, [this](int) { OpenIfBought(); });
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &IAPAreaUnlocker::OpenIfBought);
}

// Either signal may lead here, so an area already open is left alone.
void IAPAreaUnlocker::OpenIfBought() {
	if (!area->IsAreaUnlock() && IAPOfferManager::Instance()->IsOfferFinish(offerId))
		OpenArea();
}

void IAPAreaUnlocker::AskToBuy() {
	IAPOfferManager::Instance()->ShowIAPOffer(offerId);
}
