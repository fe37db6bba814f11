// How a source or a blocker is worked down, as its level in content/chains.json tells it:
//
//	"settings": {"harvestConfigs": [{"energy": 2, "xp": 1, "otherItemDropCount": 2}, {"energy": 3, "xp": 4}],
//				 "totalReward": "brambles", "removeReward": "brambles cleared", "removeTimeInSeconds": 20}
#pragma once

#include "engine/store/Json.h"

struct SourceItemConfig {
	int energy = 0;
	// How many of the drawn items the step gives: of those that castles are built with, and of all others.
	int castleItemDropCount = 0, otherItemDropCount = 0;
	int xp = 0;
};
JSON_FIELDS(SourceItemConfig, energy, castleItemDropCount, otherItemDropCount, xp)

struct SourceConfig {
	// One for each step. The last one is the removal.
	std::vector<SourceItemConfig> harvestConfigs;
	// Reward tables: what all steps before the removal give together, and what the removal gives, which must be something:
	// its last reward takes the place of the source.
	std::string totalReward, removeReward;
	int removeTimeInSeconds = 0;
};
JSON_FIELDS(SourceConfig, harvestConfigs, totalReward, removeReward, removeTimeInSeconds)
