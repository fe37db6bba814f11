// Base of the components that show something: on the board, or on a canvas if their object has a frame. What they show
// is measured in units: a unit is one of the world on the board, and the height of the frame on a canvas. So the same
// animated figure stands on a cell and in a popup.
#pragma once

#include "engine/core/Component.h"
#include "engine/draw/DrawList.h"

class DrawGroup;

class Drawable : public Component {
public:
	Layer layer = Layer::Default;
	// In a DrawGroup, layer and order are the group's, and this (0 to 15) is the order within it.
	int order = 0;

	// Called for running drawables only. The place in the order has been set by then.
	virtual void Draw(DrawList& list) = 0;

	void OnEnable() override;
	void OnDisable() override;

	// All running ones, in no order.
	static const std::vector<Drawable*>& Running();

	// Draws all that stand on the board.
	static void DrawBoard(DrawList& list);
	// Draws one that stands on a canvas; called by the canvas, which has set the order.
	void DrawInFrame(DrawList& list);

protected:
	// Where the object is while Draw runs: one unit to the right and down on the screen.
	Affine placement;
	// The same in the world, for what lies on the ground there.
	Vec3 worldPosition, worldScale;

private:
	Ref<DrawGroup> group;
	size_t runningIndex = 0;
};
