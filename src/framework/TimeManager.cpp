#include "framework/TimeManager.h"

void TimeManager::OnCreate() {
	Manager::OnCreate();
	Tick();
	OnLoadingDone();
}

Routine TimeManager::Tick() {
	for (;;) {
		co_await Seconds(1);
		timerTickEvent(Now());
	}
}

void TimeManager::OnPause(bool paused) {
	if (paused)
		pauseTime = Now();
	// Some platforms report a resume at the start, before any pause.
	onTimerPause(paused, pauseTime.IsSet() ? Now() - pauseTime : TimeSpan{});
}
