/*
 * Shows the road of an island event with one button whose text and target depend on the board: the
 * island's card there, the journey to it at home. A tap on it is remembered for each event, which
 * ends the pointing hand.
 */
#include "island/events/ActiveEventRewardRoadPopUp.h"

#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/hud/PointingHand.h"
#include "island/events/ActiveEvent.h"
#include "island/events/ActiveEventInformationCard.h"

static bool IsOnIsland() {
	return GameMode::Current().kind == GameMode::Island;
}

// Needs an event that is an ActiveEvent. OnShowStart makes sure that there is one before it asks
// for the key.
std::string ActiveEventRewardRoadPopUp::PointerShownKey() const {
	return static_cast<const ActiveEvent*>(Event())->eventID + "PointerShownKey";
}

std::string ActiveEventRewardRoadPopUp::ShowText() const {
	return IsOnIsland() ? "Show" : "Play";
}

// Until the player has gone that way once. First comes what can be claimed.
void ActiveEventRewardRoadPopUp::OnShowStart() {
	RewardRoadView::OnShowStart();
	// A hand left from an earlier showing goes first; the conditions below decide anew.
	PointingHand::Leave(showButton->Object());
	if (Event() && Event()->IsRunning() && !Event()->HasReward() && !IsOnIsland() && PlayerPrefbsHelper::GetInt(PointerShownKey()) == 0)
		PointingHand::Call(showButton->Object(), {.isInRow = true, .comesFromBelow = true});
}

void ActiveEventRewardRoadPopUp::OnShowButtonClick() {
	// Saved on the island, too: whoever tapped there needs no hand at home.
	PlayerPrefbsHelper::SetInt(PointerShownKey(), 1);
	const auto* event = static_cast<const ActiveEvent*>(Event());
	if (IsOnIsland())
		GameplayUIManager::ShowView<ActiveEventInformationCard>();
	else
		event->LoadActiveEventScene();
	Hide();
}
