// Whether the saved end of something that takes so long has come. An end that lies further away than that counts as well: the
// clock was ahead when it began, and nobody waits for years.
#pragma once

#include "engine/core/Clock.h"

inline bool HasEnded(DateTime savedEnd, TimeSpan duration) {
	return savedEnd <= Clock::Now() || savedEnd > Clock::Now() + duration;
}
