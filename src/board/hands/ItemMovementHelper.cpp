/*
 * Listens to the input signals and passes them on to a single movement, the one that accepted the
 * press. It stays in itemMovement until a release or a cancel, and the others aren't asked
 * meanwhile. In each frame the camera is told whether the hand is full, and the signs of the
 * popups fade while an item is carried.
 */
#include "board/hands/ItemMovementHelper.h"

#include "board/cells/BaseCell.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/hands/ItemMovement.h"
#include "board/items/BaseItemPopup.h"
#include "engine/core/Clock.h"

void ItemMovementHelper::OnStart() {
	InputManager* input = InputManager::Instance();
	input->mouseButtonDownEvent.Add(this, &ItemMovementHelper::Press);
	input->mouseButtonMoveEvent.Add(this, &ItemMovementHelper::Move);
	input->mouseButtonUpEvent.Add(this, &ItemMovementHelper::Release);
	input->onTouchTaken.Add(this, &ItemMovementHelper::CancelPickItem);
	input->onUIClick.Add(this, &ItemMovementHelper::MoveOnUi);
	input->onUIPointerUp.Add(this, &ItemMovementHelper::Release);
	onItemPick.Add(this, [this](int, int, BaseCell*) { isCarrying = true; });
	onItemLetGo.Add(this, [this](int, int) { isCarrying = false; });
}

ItemMovement* ItemMovementHelper::ItemMovement() const {
	// The word class is needed, since the method's own name hides the type here.
	return GetComponent<class ItemMovement>();
}

bool ItemMovementHelper::IsItemPicked() const {
	return ItemMovement() && ItemMovement()->PickedCell();
}

void ItemMovementHelper::Press(Vec2 point) {
	for (BaseItemMovement* movement : listOfMovement)
		if (!itemMovement && movement->ItemPick(point))
			itemMovement = movement;

	BaseCell* cell = ItemMovement() ? ItemMovement()->PickedCell() : nullptr;
	// Pressing the same item again leaves its popup open. A press that picks no item clears
	// lastPickCell, so the next one on that item counts as new.
	if (cell && lastPickCell == cell)
		return;
	lastPickCell = cell;
	BaseItemPopup::HideItemLastView();
}

void ItemMovementHelper::MoveOnUi(Vec2 point) {
	if (itemMovement)
		return Move(point);
	for (BaseItemMovement* movement : listOfMovement)
		if (!itemMovement && movement->IsUIMovement() && movement->ItemPick(point))
			itemMovement = movement;
}

void ItemMovementHelper::Move(Vec2 point) {
	if (itemMovement)
		itemMovement->ItemDrag(point);
}

void ItemMovementHelper::Release(Vec2 point) {
	if (BaseItemMovement* movement = itemMovement)
		movement->ItemPut(point);
	// Cleared only after the drop, so IsAnyItemPicked is still true while ItemPut runs.
	itemMovement = nullptr;
}

void ItemMovementHelper::OnFrame() {
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->isHandFull = itemMovement && !IsItemStatic();
	constexpr float faded = 0.15f, fadeSeconds = 0.2f;
	const float step = Clock::FrameTime() / fadeSeconds;
	float& strength = BaseItemPopup::signStrength;
	// With frames of 0.05 seconds a step is 0.25: the strength falls from 1 over 0.75, 0.5 and
	// 0.25 to 0.15, where it stays until the item is let go.
	strength = isCarrying ? std::max(faded, strength - step) : std::min(1.f, strength + step);
}

void ItemMovementHelper::CancelPickItem() {
	// Emptied before the call, so a second cancel from inside OnTouchCancel finds nothing to do.
	if (BaseItemMovement* movement = std::exchange(itemMovement, nullptr))
		movement->OnTouchCancel();
}
