// Where something stands on its canvas: a rectangle that holds on to a part of its parent's rectangle. Canvas units;
// the canvas is 1080 wide on every phone, y grows downwards. Every frame is also a group: what it says about opacity,
// grey and touches holds for all below it.
#pragma once

#include "engine/core/Vec.h"

#include <vector>

class Canvas;
class Drawable;
class Widget;

struct Frame {
	// The part of the parent that this holds on to, from {0, 0} (top left) to {1, 1}. A point: the frame has its own
	// size and SceneObject::position is the way from that point to the pivot. An area: the frame fills it, larger by
	// size.
	Vec2 anchorFrom{0.5f, 0.5f}, anchorTo{0.5f, 0.5f};
	Vec2 pivot{0.5f, 0.5f};
	Vec2 size{100, 100};

	float alpha = 1;
	// 0 in colour, 1 without any.
	float gray = 0;
	// False: controls from here on don't react. They look the same, because popups use this while they come and go.
	bool interactable = true;
	// False: touches pass through all from here on.
	bool blocksTouch = true;
	// What lies outside is neither seen nor touched.
	bool clips = false;
	// A scale of its own for the answer to a press, so that nobody else's motion is disturbed.
	float squeeze = 1;

	// Set by the canvas: the real size, the placement of the frame's top left corner on the canvas, and what the frame
	// and its parents together say.
	Vec2 realSize;
	Affine placement;
	float realAlpha = 1, realGray = 0;
	bool reacts = true;

	Vec2 Center() const { return placement * (realSize * 0.5f); }

private:
	friend class Canvas;
	// What of the object's components the canvas must know, found anew when one was added.
	std::vector<Widget*> widgets;
	std::vector<Drawable*> drawables;
	Canvas* innerCanvas = nullptr;
	size_t knownComponents = 0;
};
