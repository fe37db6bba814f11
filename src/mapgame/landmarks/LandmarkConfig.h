// Which landmarks there are and where they stand, as content/mapgame/landmarks.json has it.
#pragma once

#include "engine/store/Json.h"
#include "engine/store/OrderedMap.h"

// The rows in which the player finds them.
enum class LandmarkStorageContainerType { None, Standard, Special };
ENUM_NAMES(LandmarkStorageContainerType, None, Standard, Special)

struct LandmarkPlace {
	// Its area, and the cell of it that is the nearest for the viewer.
	int area = 0, cell = 0;
	// What stands there at first, and what the player gets for the landmark store when the area opens: name and level of a
	// chain.
	std::string landmark, gift;
};
JSON_FIELDS(LandmarkPlace, area, cell, landmark, gift)

struct LandmarkConfig {
	// Names of chains.
	OrderedMap<LandmarkStorageContainerType, std::vector<std::string>> kinds;
	std::vector<LandmarkPlace> places;
};
JSON_FIELDS(LandmarkConfig, kinds, places)
