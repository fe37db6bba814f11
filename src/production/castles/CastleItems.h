// Which chains serve the castles, for those who give such items to the player. CastleAndMineHelper writes it.
#pragma once

#include "engine/core/RunEnd.h"

#include <algorithm>
#include <map>

struct CastleItems {
	// For each chain of parts that a castle is built with: the chests and the planters that give them.
	static inline std::map<int, int> chests, planters;
	// Of the castle that the player works on; -1 if there is none.
	static inline int currentPlanter = -1;
	static inline const RunEnd clear{[] {
		chests.clear();
		planters.clear();
		currentPlanter = -1;
	}};

	static bool IsCastleItem(int itemId) { return chests.contains(itemId); }
	static bool IsPlanter(int itemId) {
		return std::any_of(planters.begin(), planters.end(), [=](const auto& castle) { return castle.second == itemId; });
	}
};
