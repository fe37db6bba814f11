// What is true of the player's present visit.
#pragma once

#include "engine/core/RunEnd.h"

struct Visit {
	// Nothing is left but to wait for what is being made. From then on nobody advertises anything by himself. Written by the
	// goal on the main screen.
	static inline bool isDone = false;
	static inline const RunEnd clear{[] { isDone = false; }};
};
