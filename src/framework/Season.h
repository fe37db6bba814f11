// Whether a seasonal event runs and the player holds its pass. The season manager above writes it.
#pragma once

#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

class Season {
public:
	static inline bool isActive = false, isPassHeld = false;
	// The chains of the running season's pieces and of its chest; -1 without a season.
	static inline int itemId = -1, chestId = -1;
	static inline const RunEnd clear{[] {
		isActive = isPassHeld = false;
		itemId = chestId = -1;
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
