/*
 * Adds to the common road view an offer of the pass, 0.75 seconds after a complete road is shown,
 * and a button that opens the event's info instead.
 */
#include "events/points/RushEventPopUp.h"

#include "events/points/PasiveEventInfo.h"
#include "framework/GameplayUIManager.h"

void RushEventPopUp::OnViewShowDone() {
	RewardRoadView::OnViewShowDone();
	if (Event() && Event()->Progress().IsReachMaxLevel() && !Event()->Progress().isTicketBuy && Event()->IsRunning())
		After(Object(), 0.75f, [this] { OfferPass(); });
}

void RushEventPopUp::OnShowButtonClick() {
	if (auto* info = GameplayUIManager::GetView<PasiveEventInfo>())
		info->Show(*Event());
	Hide();
}
