/*
 * Waits in a routine, frame by frame, for the tutorial and the level, then calls the hand. A press
 * stores 1 under the key, and OnStart returns early from then on.
 */
#include "progression/FirstTimeArrow.h"

#include "engine/ui/Button.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/hud/PointingHand.h"

void FirstTimeArrow::OnStart() {
	if (PlayerPrefbsHelper::GetInt(key) != 0)
		return;
	GetComponent<Button>()->onClick.Add(this, [this] {
		PlayerPrefbsHelper::SetInt(key, 1);
		// Ends a wait that still runs; otherwise the hand could come after the press.
		showing.Stop();
		PointingHand::Leave(Object());
	});
	showing = Show();
}

Routine FirstTimeArrow::Show() {
	while (!GameMode::Current().IsTutorialPlayed() || DataManager::Level().Value() < level)
		co_await NextFrame();
	PointingHand::Call(Object(), {.reason = PointingHand::FirstTime});
}
