// What floats over the board and answers a finger: it can be moved about, and a short touch is a tap, however far the
// finger went. Reward bubbles, balloons, pixies and pick-ups derive from it.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Vec.h"

class TouchObject : public Component {
public:
	// The middle of what is seen, above the object, and how far around it a finger hits; in world units.
	float touchHeight = 0, touchRadius = 0.6f;

	virtual void OnPointerDown() {}
	virtual void SyncPosition(Vec3 position);
	virtual void OnPointerUp() {}
	// After OnPointerUp.
	virtual void OnClick() {}

	// The nearest one under that point of the canvas; none if there is none.
	static TouchObject* At(Vec2 point);

	void OnEnable() override;
	void OnDisable() override;
};
