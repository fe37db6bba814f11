// Whether a seasonal event runs and the player holds its pass. The season manager above writes it.
#pragma once

#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

class Season {
public:
	static inline bool isActive = false, isPassHeld = false;
	static inline const RunEnd clear{[] { isActive = isPassHeld = false; }};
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
