// How a mine works while it has that many stars.
//
//	"settings": {"at": [29, 19], "stars": [{"buildCountForFillStar": 2, "rebuildTimeInSecond": [300, 600], "mineCountForOneBuild": 4,
//				 "itemCount": [2, 2, 2, 3], "xp": 2, "energy": 4, "reward": "copper mine 0"}]}
#pragma once

#include "engine/store/Json.h"

struct StarConfig {
	// Times it has to be rebuilt for the next star, and how long each takes.
	int buildCountForFillStar = 1;
	std::vector<int> rebuildTimeInSecond;
	// Taps between two rebuildings, how many things each gives, and what each gives and costs besides. The last one gives
	// all that is left.
	int mineCountForOneBuild = 1;
	std::vector<int> itemCount;
	int xp = 0, energy = 0;
	// The table of all that comes between two rebuildings.
	std::string reward;
};
JSON_FIELDS(StarConfig, buildCountForFillStar, rebuildTimeInSecond, mineCountForOneBuild, itemCount, xp, energy, reward)

struct MineConfig {
	// See PlacedBuilding.
	std::array<int, 2> at{};
	int size = 2;
	// Has to be built before its very first tap.
	bool isFirstTimeRebuild = false;
	std::vector<StarConfig> stars;
};
JSON_FIELDS(MineConfig, at, size, isFirstTimeRebuild, stars)
