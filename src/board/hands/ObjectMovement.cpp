/*
 * Passes one touch on to the TouchObject under the finger, from press to release. A release within
 * tapTime also counts as a click, wherever the finger went.
 */
#include "board/hands/ObjectMovement.h"

#include "board/hands/TouchObject.h"
#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"

static constexpr double tapTime = 0.2;

bool ObjectMovement::ItemPick(Vec2 point) {
	selected = TouchObject::At(point);
	if (!selected)
		return false;
	// Keeps the object from jumping to the finger: gripped 0.4 beside its origin, it stays 0.4
	// away.
	grip = selected->Object().WorldPosition() - BoardCamera::Main().CanvasToGround(point);
	pressTime = Clock::RunningTime();
	selected->OnPointerDown();
	return true;
}

void ObjectMovement::ItemDrag(Vec2 point) {
	if (selected)
		selected->SyncPosition(BoardCamera::Main().CanvasToGround(point) + grip);
}

void ObjectMovement::ItemPut(Vec2) {
	// Cleared before the calls, as a click may destroy the object.
	const Ref<TouchObject> object = std::exchange(selected, nullptr);
	if (object)
		object->OnPointerUp();
	if (object && Clock::RunningTime() - pressTime < tapTime)
		object->OnClick();
}

void ObjectMovement::OnTouchCancel() {
	if (const Ref<TouchObject> object = std::exchange(selected, nullptr))
		object->OnPointerUp();
}
