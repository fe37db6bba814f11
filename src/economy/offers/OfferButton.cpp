/*
 * Makes a HUD button that opens an offer's window, unless a tutorial is running, and counts down
 * to the offer's end.
 */
#include "economy/offers/OfferButton.h"

#include "economy/offers/IAPOfferManager.h"
#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/CountdownLabel.h"

// Keeps a reference, so the config must outlive the button, as those from OfferConfig::All() do.
OfferButton::OfferButton(const OfferConfig& offer) : HudButton(offer.picture), offer(offer) {}

void OfferButton::OnCreate() {
	HudButton::OnCreate();
	onClick.Add(this, [this] {
		if (TutorialProgress::IsTutorialRunning())
			return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
		IAPOfferManager::Instance()->ShowIAPOffer(offer.offerId);
	});
	const DateTime end = IAPOfferManager::Instance()->GetEndTime(offer.offerId);
	// Without a running offer there is no end, and the plate is left out.
	if (!end.IsSet())
		return;
	Ui(*this).Panel(Look::Counter).Size(140, 44).At(Anchor::Bottom, {0, 14}).LetsTouchThrough().With([&](Ui plate) {
		plate.Add<CountdownLabel>("Time", TextRole::Light).Size(124, 36)->CountTo(end);
	});
}
