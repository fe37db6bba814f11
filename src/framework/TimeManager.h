// The game's clock as features see it: the present time, a tick every second for countdowns, and the length of each stay
// in the background, so that regrowing things can catch up. It also knows when a new visit begins in a game that is never closed.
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

	// Longer than that, the player was away.
	static constexpr TimeSpan night = TimeSpan::FromHours(6);
	// The player is back after a night or longer, and the game ran on: it was in the background, the device slept, or nobody
	// touched it.
	static inline Signal<> onNewVisit;
	// When the player last did anything.
	static DateTime LastSeen() { return lastSeen; }

	void OnCreate() override;
	void OnPause(bool paused) override;

private:
	Routine Tick();
	Routine Watch();
	static void BeginVisitAfterNight();

	static inline DateTime lastSeen;
	DateTime pauseTime;
};
