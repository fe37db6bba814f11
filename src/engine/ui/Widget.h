// Base of everything that shows itself on a canvas. Widgets of one object are drawn in the order in which they were
// added, below those of its children.
#pragma once

#include "engine/core/Component.h"
#include "engine/draw/DrawList.h"
#include "engine/ui/Frame.h"

struct Surface;

class Widget : public Component {
public:
	// Touches on it don't reach what lies below. Panels and controls take them, pictures and texts let them through.
	bool takesTouch = false;
	// On the screen, a thumb that lands just beside it still hits it, if it is small and nothing else to press lies
	// there.
	bool easyToHit = false;

	Frame& GetFrame() const;
	void SetSize(Vec2 size) { GetFrame().size = size; }

	void OnCreate() override { GetFrame(); }

	// Before the frame is placed: a widget whose size follows from what it shows sets it here.
	virtual void Measure() {}
	// The real size is known now: a layout places the object's children here.
	virtual void Arrange() {}
	virtual void Draw([[maybe_unused]] DrawList& list) {}

protected:
	// Over the whole frame, or a part of it.
	void DrawSurface(DrawList& list, const Surface& surface, Color tint = {}) const;
	void DrawSurface(DrawList& list, const Surface& surface, Rect part, Color tint = {}) const;
};
