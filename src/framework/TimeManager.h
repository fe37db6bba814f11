// The game's clock as features see it: the present time, a tick every second for countdowns, and the length of each stay
// in the background, so that regrowing things can catch up.
#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"

class TimeManager : public Manager<TimeManager> {
public:
	static DateTime Now() { return Clock::Now(); }
	// The end of something that takes so long, as it was saved. If the clock was ahead when it began, the saved end may lie
	// years away; it never lies further away than the whole duration.
	static DateTime EndWithin(DateTime savedEnd, TimeSpan duration) { return std::min(savedEnd, Now() + duration); }

	Signal<DateTime> timerTickEvent;
	// Paused or resumed, and how long the pause was.
	Signal<bool, TimeSpan> onTimerPause;

	void OnCreate() override;
	void OnPause(bool paused) override;

private:
	Routine Tick();

	DateTime pauseTime;
};
