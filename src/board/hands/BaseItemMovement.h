// One thing that a finger can do on the board. ItemMovementHelper offers each touch to its movements in their order; the
// first that accepts it has it until the finger lifts. Points are those of the canvas.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Vec.h"

class BaseItemMovement : public Component {
public:
	// True takes the touch.
	virtual bool ItemPick([[maybe_unused]] Vec2 point) { return false; }
	// In every frame.
	virtual void ItemDrag([[maybe_unused]] Vec2 point) {}
	virtual void ItemPut([[maybe_unused]] Vec2 point) {}
	// The finger has gone elsewhere: everything as before.
	virtual void OnTouchCancel() {}
	// What is touched can't be moved, so the finger may move the view.
	virtual bool IsStaticItem() const { return false; }
	// Also takes touches that began on a widget.
	virtual bool IsUIMovement() const { return false; }
};
