// Which chains serve the castles, for those who give such items to the player. The castles write it.
#pragma once

#include "engine/core/RunEnd.h"

#include <set>

struct CastleItems {
	// What castles are built with.
	static inline std::set<int> items;
	// Each castle has a planter of its own; only the present castle's is of use.
	static inline std::set<int> planters;
	static inline int currentPlanter = -1;
	static inline const RunEnd clear{[] {
		items.clear();
		planters.clear();
		currentPlanter = -1;
	}};
};
