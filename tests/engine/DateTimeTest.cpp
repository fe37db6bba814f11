/*
 * Checks how dates are read from text and records, and how the game clock moves. The clock and the
 * TZ variable are shared by the whole process, so the clock tests put them back at their end.
 */
#include "engine/core/Clock.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

TEST(DateTime, ReadsWhatRecordsHoldAndRefusesTheRest) {
	// An empty second text means that the date reads as not set. Fractions are cut after
	// milliseconds, not rounded, and a zone is read over without shifting the time: 08:30 with
	// +02:00 stays 08:30. The first day of year 1 counts as not set too.
	const std::pair<const char*, const char*> cases[] = {
			{"2026-05-09T08:30:15.250", "2026-05-09T08:30:15.250"},
			{"2026-05-09T08:30:15.2509999Z", "2026-05-09T08:30:15.250"},
			{"2026-05-09T08:30:15.5+02:00", "2026-05-09T08:30:15.500"},
			{"2026-05-09 08:30:15", "2026-05-09T08:30:15.000"},
			{"2026-05-09T08:30", "2026-05-09T08:30:00.000"},
			{"2024-02-29", "2024-02-29T00:00:00.000"},
			{"0001-01-01T00:00:00", ""},
			{"2026-02-29", ""},
			{"2026-13-01", ""},
			{"2026-05-09T24:00:00", ""},
			{"yesterday", ""},
			{"", ""},
	};
	for (const auto& [text, expected] : cases) {
		const DateTime read = DateTime::Parse(text);
		EXPECT_EQ(read.IsSet() ? read.ToText() : "", expected) << text;
	}
}

TEST(DateTime, RecordsOfAnotherShapeReadAsNotSet) {
	EXPECT_FALSE(nlohmann::ordered_json(12).get<DateTime>().IsSet());
	const DateTime time(2026, 5, 9, 8, 30);
	EXPECT_EQ(nlohmann::ordered_json(time).get<DateTime>(), time);
}

TEST(Clock, ASetDateMovesWithTheFrames) {
	// Starts one second before the new year, so 60 frames of a sixtieth carry the clock over
	// midnight.
	Clock::SetNow(DateTime(2026, 12, 31, 23, 59, 59));
	for (int i = 0; i < 60; ++i)
		Clock::Frame(1 / 60.f);
	EXPECT_EQ(Clock::Now().Date(), DateTime(2027, 1, 1));
	// Days count from Sunday as 0, so 5 is a Friday.
	EXPECT_EQ(Clock::Now().DayOfWeek(), 5);
	Clock::Reset();
	EXPECT_LT(std::abs((Clock::Now() - DateTime(2027, 1, 1)).TotalDays()), 365 * 50);
}

TEST(Clock, AGameThatStaysOpenTravelsToAnotherTimeZone) {
	const std::string home = std::getenv("TZ") ? std::getenv("TZ") : "";
	// The frame after the change of TZ is what lets the clock take up the new zone.
	const auto arrive = [](const char* zone) {
		setenv("TZ", zone, 1);
		Clock::Frame(1);
		return Clock::Now();
	};
	const DateTime before = arrive("UTC0");
	// In TZ the sign is turned round: JST-9 lies nine hours ahead of UTC. The check asks for more
	// than eight, which leaves room for the time that passes.
	EXPECT_GT(arrive("JST-9") - before, TimeSpan::FromHours(8));
	// An empty TZ is treated like one that was not set.
	home.empty() ? unsetenv("TZ") : setenv("TZ", home.c_str(), 1);
	tzset();
	Clock::Reset();
}
