// Where up to four pictures stand in a reward bubble, as parts of its size: one fills it, more share it.
#pragma once

#include "engine/core/Vec.h"

#include <vector>

struct BubbleSpot {
	// From the middle, y downwards.
	Vec2 at;
	float size;
};

inline const std::vector<BubbleSpot>& BubbleSpots(size_t count) {
	static const std::vector<BubbleSpot> spots[]{
			{},
			{{{0, 0}, 0.62f}},
			{{{-0.2f, 0}, 0.44f}, {{0.2f, 0}, 0.44f}},
			{{{-0.19f, -0.14f}, 0.4f}, {{0.19f, -0.14f}, 0.4f}, {{0, 0.2f}, 0.4f}},
			{{{-0.18f, -0.18f}, 0.37f}, {{0.18f, -0.18f}, 0.37f}, {{-0.18f, 0.18f}, 0.37f}, {{0.18f, 0.18f}, 0.37f}}};
	return spots[std::min(count, std::size(spots) - 1)];
}
