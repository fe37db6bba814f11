/*
 * Rewrites a label with the time left, computed from the clock at each step. CountTo and enabling
 * both restart the one routine.
 */
#include "framework/widgets/CountdownLabel.h"

#include "framework/Extension.h"
#include "framework/TimeManager.h"

void CountdownLabel::CountTo(DateTime newEnd, std::string text) {
	end = newEnd;
	pattern = std::move(text);
	OnEnable();
}

void CountdownLabel::Stop() {
	end = {};
	counting.Stop();
}

void CountdownLabel::OnEnable() {
	counting.Stop();
	if (end.IsSet())
		counting = Count();
}

Routine CountdownLabel::Count() {
	for (;;) {
		const TimeSpan left = std::max(end - TimeManager::Now(), TimeSpan{});
		SetText(pattern, {Extension::FormateTimeSpanForDaysInTwoDigit(left)});
		if (left <= TimeSpan{})
			break;
		// With 0.4 seconds left it waits only those.
		co_await Seconds(std::min(1.f, float(left.TotalSeconds())));
	}
	// Cleared first, so that enabling the label again doesn't raise onEnd twice.
	end = {};
	onEnd();
}
