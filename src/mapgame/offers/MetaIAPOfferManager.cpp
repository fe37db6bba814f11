/*
 * Puts one fixed offer on the map's HUD and reports its purchase. If the tutorial has been played,
 * OnStart adds the button at once and opens nothing; otherwise the end of the tutorial starts a
 * wait of 6 seconds, after which the button is added and the offer opens by itself.
 */
#include "mapgame/offers/MetaIAPOfferManager.h"

#include "economy/offers/IAPOfferManager.h"
#include "framework/GameMode.h"
#include "framework/Hud.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudEventButton.h"
#include "services/analytics/AnalyticsEventManager.h"

// Until the player has looked around without a teacher.
static constexpr float waitSeconds = 6;

void MetaIAPOfferManager::OnStart() {
	// The event carries the id of what was bought, and other offers aren't reported here.
	IAPOfferManager::Instance()->onOfferBought.Add(this, [](int bought) {
		if (bought == offerId)
			AnalyticsEventManager::LogEvent("ZivedeRuzizad_IAP", {{"reset", OfferConfig::Find(offerId)->offerName}});
	});
	if (GameMode::Current().IsTutorialPlayed())
		return StartMetaStarterOffer();
	TutorialProgress::onTutorialOver.Add(this, [this] {
		After(Object(), waitSeconds, [this] {
			StartMetaStarterOffer();
			if (IAPOfferManager::IsOfferEnable())
				IAPOfferManager::Instance()->ShowIAPOffer(offerId, false);
		});
	});
}

void MetaIAPOfferManager::StartMetaStarterOffer() {
	// There is no button if the offer isn't found or offers are switched off.
	const OfferConfig* offer = OfferConfig::Find(offerId);
	if (offer && IAPOfferManager::IsOfferEnable())
		Hud::Instance()->Add<HudEventButton>(Hud::Right, "metaStarterOffer", 20, offer->picture)->onClick.Add(this, [] {
			IAPOfferManager::Instance()->ShowIAPOffer(offerId);
		});
}
