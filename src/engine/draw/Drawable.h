// Base of the components that show something on the board. The engine asks each for its quads once a frame.
#pragma once

#include "engine/core/Component.h"
#include "engine/draw/DrawList.h"

class Drawable : public Component {
public:
	Layer layer = Layer::Default;
	int order = 0;

	// Called for running drawables only. The place in the order has been set by then.
	virtual void Draw(DrawList& list) = 0;

	void OnEnable() override;
	void OnDisable() override;

	// All running ones, in no order.
	static const std::vector<Drawable*>& Running();
};
