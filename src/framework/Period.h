// A stretch of time by the clock: the goods of a market, an offer, an event. It knows whether it runs and what is left, and
// is right after a sleep, a restart, and a clock that was ahead for a while.
//
//	period = Period::EndingAt(record.endTime, TimeSpan::FromDays(2));
//	...
//	if (period.IsRunning())
//		label->CountTo(period.end);
//	ending = Period::At(*this, period.end, [this] { Close(); });
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Routine.h"
#include "engine/core/DateTime.h"

#include <functional>

struct Period {
	// Includes its start, but not its end.
	DateTime start, end;

	// From now on.
	static Period For(TimeSpan length);
	// One that began earlier, by its saved end. If the clock was ahead then, that end may lie years away; it never lies
	// further away than the whole length.
	static Period EndingAt(DateTime savedEnd, TimeSpan length);
	// One of many that follow each other without a gap: the present one, as if the game had been open ever since.
	static Period Repeating(DateTime savedEnd, TimeSpan length);

	bool IsSet() const { return end.IsSet(); }
	bool HasStarted() const;
	bool IsOver() const;
	bool IsRunning() const { return HasStarted() && !IsOver(); }
	bool Has(DateTime time) const { return time >= start && time < end; }
	// Never negative.
	TimeSpan Left() const;

	// Calls once, when the clock has come to that moment; in the next frame at the earliest. Ends with its owner, or with
	// Stop() of what it answers.
	static Routine At(Component& owner, DateTime moment, std::function<void()> action);
};
