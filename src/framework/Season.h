// Whether a seasonal event runs and the player holds its pass. The season manager above writes it.
#pragma once

#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

#include <string>

class Season {
public:
	static inline bool isActive = false, isPassHeld = false;
	// The chains of the running season's pieces, of its chests, and of those that are given; -1 without a season.
	static inline int itemId = -1, chestId = -1, freeChestId = -1;
	// Over the main board, instead of its own. None: as always.
	static inline std::string sky;
	static inline const RunEnd clear{[] {
		isActive = isPassHeld = false;
		itemId = chestId = freeChestId = -1;
		sky.clear();
	}};
	// Active, pass held.
	static inline Signal<bool, bool> onChange;

	static void Set(bool active, bool passHeld) {
		if (active == isActive && passHeld == isPassHeld)
			return;
		isActive = active;
		isPassHeld = passHeld;
		onChange(active, passHeld);
	}
};
