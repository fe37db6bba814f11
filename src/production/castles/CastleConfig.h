// What a castle is built with and what it gives, as its level in content/chains/castles.json tells it.
#pragma once

#include "engine/store/Json.h"

// While the castle has that many stars.
struct CastleStarConfig {
	// That fill the next star.
	int upgradePoint = 1;
	// For crafting, and the table of what it gives.
	int energy = 0;
	std::string reward;
};
JSON_FIELDS(CastleStarConfig, upgradePoint, energy, reward)

struct CastleConfig {
	// See PlacedBuilding.
	std::array<int, 2> at{};
	int size = 2;
	// Its pictures are this name and " 1" to " 5", one for each star.
	std::string look;
	// The last level of its parts; chests and planters that give them.
	std::string part, chest, planter;
	// How many of them it takes before builders can begin.
	int noOfBuildingForCastle = 3;
	// In seconds, and between two craftings.
	int timeToBuildCastle = 600, timeToReBuildCastle = 3600;
	// What a part of each level adds to the star.
	std::vector<int> itemPutPoint;
	std::vector<CastleStarConfig> stars;
};
JSON_FIELDS(CastleConfig, at, size, look, part, chest, planter, noOfBuildingForCastle, timeToBuildCastle, timeToReBuildCastle, itemPutPoint, stars)
