#include "framework/TimeManager.h"

#include "engine/ui/UiEvents.h"

// No frame takes that long, unless the device slept or the clock was set.
static constexpr TimeSpan jump = TimeSpan::FromMinutes(1);

void TimeManager::OnCreate() {
	Manager::OnCreate();
	Tick();
	lastSeen = Now();
	UiEvents::onPointerDown.Add(this, [](const Touch&) {
		BeginVisitAfterNight();
		lastSeen = Now();
	});
	Watch();
	OnLoadingDone();
}

// A device may wake for a moment in the night, so a jump alone tells nothing of the player.
Routine TimeManager::Watch() {
	for (DateTime before = Now();; before = Now()) {
		co_await NextFrame();
		if (Now() - before >= jump)
			BeginVisitAfterNight();
	}
}

void TimeManager::BeginVisitAfterNight() {
	if (Now() - lastSeen < night)
		return;
	lastSeen = Now();
	onNewVisit();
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
