// Makes one thing of all drawables on its object and below it: an item with its shadow, its parts and its badge. They
// stand together in the drawing order, at the group's place, and are tinted, faded and grayed together.
#pragma once

#include "engine/core/Component.h"
#include "engine/draw/DrawList.h"

class DrawGroup : public Component {
public:
	explicit DrawGroup(Layer layer = Layer::Default, int order = 0) : layer(layer), order(order) {}

	Layer layer;
	int order;
	Color tint;
	float gray = 0;
};
