// The one clock: the device's local date and time, and the running time of the game, which stands still while the
// application is paused. A test sets the date and drives the frames, and so lives through a week in a millisecond.
#pragma once

#include "engine/core/DateTime.h"

class Clock {
public:
	static DateTime Now();
	// Seconds since the game started, and those of this frame.
	static double RunningTime();
	static float FrameTime();

	static void Frame(float seconds);
	// From now on, the date starts there and moves with the frames only.
	static void SetNow(DateTime now);
	// As at the start of the program.
	static void Reset();
};
