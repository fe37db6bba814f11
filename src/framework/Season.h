// Whether a seasonal event runs and the player holds its pass. The season manager above writes it.
#pragma once

#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

class Season {
public:
	static inline bool isActive = false, isPassHeld = false;
	// 0 without a season.
	static inline int eventID = 0;
	// The chains of the running season's pieces, of its chests, and of those that are given; -1 without a season.
	static inline int itemId = -1, chestId = -1, freeChestId = -1;
	static inline const RunEnd clear{[] {
		isActive = isPassHeld = false;
		itemId = chestId = freeChestId = -1;
		eventID = 0;
	}};
	// Active, pass held. Also when one season follows upon another.
	static inline Signal<bool, bool> onChange;

	static void Set(bool active, bool passHeld, int id = 0) {
		if (active == isActive && passHeld == isPassHeld && id == eventID)
			return;
		isActive = active;
		isPassHeld = passHeld;
		eventID = id;
		onChange(active, passHeld);
	}
};
