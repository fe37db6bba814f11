/*
 * Builds periods from a length and the clock, and asks the clock afresh for each answer, so
 * nothing needs updating as time passes.
 */
#include "framework/Period.h"

#include "engine/core/Clock.h"

#include <algorithm>

Period Period::For(TimeSpan length) {
	return {Clock::Now(), Clock::Now() + length};
}

Period Period::EndingAt(DateTime savedEnd, TimeSpan length) {
	// With a length of 2 days, a saved end 400 days off becomes 2 days from now; a nearer or past
	// end stays.
	const DateTime end = std::min(savedEnd, Clock::Now() + length);
	return {end - length, end};
}

Period Period::Repeating(DateTime savedEnd, TimeSpan length) {
	const DateTime now = Clock::Now();
	// The remainder below can't be taken with a length of zero.
	if (length <= TimeSpan{})
		return {now, now};
	// With a length of 24 hours, an end 30 hours ago gives -6, so 18 hours are left; an end 50
	// hours ahead gives 2.
	int64_t left = (savedEnd - now).milliseconds % length.milliseconds;
	if (left <= 0)
		left += length.milliseconds;
	const DateTime end = now + TimeSpan{left};
	return {end - length, end};
}

bool Period::HasStarted() const { return Clock::Now() >= start; }
bool Period::IsOver() const { return Clock::Now() >= end; }
TimeSpan Period::Left() const { return std::max(end - Clock::Now(), TimeSpan{}); }

// It reads the clock in every frame: a wait in seconds would stand still while the application is paused.
static Routine WaitFor(Component&, DateTime moment, std::function<void()> action) {
	do
		co_await NextFrame();
	while (Clock::Now() < moment);
	action();
}

Routine Period::At(Component& owner, DateTime moment, std::function<void()> action) {
	return WaitFor(owner, moment, std::move(action));
}
