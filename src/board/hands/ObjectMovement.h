// Moves and taps what isn't an item: reward bubbles, balloons, pixies and whatever else is a TouchObject.
#pragma once

#include "board/hands/BaseItemMovement.h"

class TouchObject;

class ObjectMovement : public BaseItemMovement {
public:
	bool ItemPick(Vec2 point) override;
	void ItemDrag(Vec2 point) override;
	void ItemPut(Vec2 point) override;
	void OnTouchCancel() override;

private:
	Ref<TouchObject> selected;
	// From the finger to the object.
	Vec3 grip;
	double pressTime = 0;
};
