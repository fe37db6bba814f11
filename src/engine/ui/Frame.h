// Where something stands on its canvas: a rectangle that holds on to a part of its parent's rectangle. Canvas units; the
// canvas is 1080 wide on every phone, y grows downwards.
#pragma once

#include "engine/core/Vec.h"

struct Frame {
	// The part of the parent that this holds on to, from {0, 0} (top left) to {1, 1}. A point: the frame has its own size
	// and SceneObject::position is the way from that point to the pivot. An area: the frame fills it, larger by size.
	Vec2 anchorFrom{0.5f, 0.5f}, anchorTo{0.5f, 0.5f};
	Vec2 pivot{0.5f, 0.5f};
	Vec2 size{100, 100};

	// Set by the canvas: the real size, and the placement of the frame's top left corner on the canvas.
	Vec2 realSize;
	Affine placement;
};
