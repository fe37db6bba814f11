#include "island/events/ActiveEventRewardRoadPopUp.h"

#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/widgets/PointerArrowConfig.h"
#include "island/events/ActiveEvent.h"
#include "island/events/ActiveEventInformationCard.h"

static bool IsOnIsland() {
	return GameMode::Current().kind == GameMode::Island;
}

void ActiveEventRewardRoadPopUp::Build() {
	RewardRoadView::Build();
	pointerArrow = Ui(*showButton).Add<PointerArrowConfig>("Pointer", PointerArrowConfig::Down).Hidden();
}

std::string ActiveEventRewardRoadPopUp::PointerShownKey() const {
	return static_cast<const ActiveEvent*>(Event())->eventID + "PointerShownKey";
}

std::string ActiveEventRewardRoadPopUp::ShowText() const {
	return IsOnIsland() ? "Show" : "Play";
}

// Until the player has gone that way once. Another hand shows what can be claimed.
void ActiveEventRewardRoadPopUp::OnShowStart() {
	RewardRoadView::OnShowStart();
	pointerArrow->Hide();
	if (Event() && Event()->IsRunning() && !Event()->HasReward() && !IsOnIsland() && PlayerPrefbsHelper::GetInt(PointerShownKey()) == 0)
		pointerArrow->Show(Anchor::Top, {0, -40});
}

void ActiveEventRewardRoadPopUp::OnShowButtonClick() {
	PlayerPrefbsHelper::SetInt(PointerShownKey(), 1);
	const auto* event = static_cast<const ActiveEvent*>(Event());
	if (IsOnIsland())
		GameplayUIManager::ShowView<ActiveEventInformationCard>();
	else
		event->LoadActiveEventScene();
	Hide();
}
