// A finger on the screen, or the mouse in its place. Points are in canvas units.
#pragma once

#include "engine/core/Vec.h"

struct Touch {
	enum Phase { Began, Moved, Stationary, Ended, Canceled };

	int finger = 0;
	Phase phase = Began;
	Vec2 position;
	// Since the last frame.
	Vec2 delta;
};
