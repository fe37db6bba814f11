// A touchable area without a look of its own: the background that closes a popup, or anything that wants to follow the
// finger itself.
#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"

class ClickArea : public Control {
public:
	Signal<Touch> onClick, onDown, onUp, onEnter, onExit;
	// With a listener here, drags stay here instead of scrolling the list around it.
	Signal<Touch> onDrag;

	void TouchClick(const Touch& touch) override { onClick(touch); }
	void TouchDown(const Touch& touch) override { onDown(touch); }
	void TouchUp(const Touch& touch) override { onUp(touch); }
	void TouchEnter(const Touch& touch) override { onEnter(touch); }
	void TouchExit(const Touch& touch) override { onExit(touch); }
	bool TakesDrag(Vec2) const override { return !onDrag.Empty(); }
	void TouchDrag(const Touch& touch) override { onDrag(touch); }
};
