// A stream of sparks that flows from its object through a row of others, wherever they are.
#pragma once

#include "engine/draw/Drawable.h"

class Follower : public Drawable {
public:
	std::vector<Ref<SceneObject>> targets;
	// How many are on their way at once, how long each one takes, and how big it is on the canvas.
	int count = 14;
	float life = 1.5f, size = 34;
	Color tint = Color::Hex(0xfff2a0);

	void OnFrame() override;
	void Draw(DrawList& list) override;

private:
	float time = 0;
};
