/*
 * Turns a drag that starts on the button into the mode for removing items, and a click into the
 * popup that explains it. While the shovel is out the button's icon is hidden, and isTaken
 * remembers this until the touch ends.
 */
#include "board/hud/ShovelButton.h"

#include "board/hands/CameraMovement.h"
#include "board/hands/ItemRemoveHelper.h"
#include "board/hud/RemoveUsePopUp.h"
#include "engine/ui/Icon.h"
#include "framework/GameplayUIManager.h"

void ShovelButton::TouchDown(const Touch& touch) {
	HudButton::TouchDown(touch);
	ItemRemoveHelper::Instance()->ResetShovelPosition();
}

void ShovelButton::TouchDrag(const Touch&) {
	// Another finger carries something already.
	if (isTaken || CameraMovement::Instance()->isHandFull)
		return;
	// Makes the later drag events of the same touch return early, so the mode is switched on once.
	isTaken = true;
	icon->Object().SetActive(false);
	ItemRemoveHelper::Instance()->SetEnableRemove(true);
}

void ShovelButton::TouchUp(const Touch& touch) {
	HudButton::TouchUp(touch);
	icon->Object().SetActive(true);
	// Where it was let go, the shovel itself ends the mode.
	if (!std::exchange(isTaken, false))
		ItemRemoveHelper::Instance()->SetEnableRemove(false);
}

void ShovelButton::TouchClick(const Touch& touch) {
	HudButton::TouchClick(touch);
	GameplayUIManager::Instance()->ShowView<RemoveUsePopUp>();
}
