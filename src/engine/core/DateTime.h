// Local dates and spans of time, as all timers and saved records use them. The zero DateTime is the first day of year 1
// and stands for "not set". Saved as ISO text ("2026-05-09T08:30:00.000"); unreadable text reads as "not set".
#pragma once

#include <compare>
#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <string>

struct TimeSpan {
	int64_t milliseconds = 0;

	static constexpr TimeSpan FromSeconds(double s) { return {int64_t(s * 1000)}; }
	static constexpr TimeSpan FromMinutes(double m) { return FromSeconds(m * 60); }
	static constexpr TimeSpan FromHours(double h) { return FromSeconds(h * 3600); }
	static constexpr TimeSpan FromDays(double d) { return FromSeconds(d * 86400); }

	constexpr double TotalSeconds() const { return double(milliseconds) / 1000; }
	constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
	constexpr double TotalHours() const { return TotalSeconds() / 3600; }
	constexpr double TotalDays() const { return TotalSeconds() / 86400; }
	// The parts as a countdown shows them.
	constexpr int Days() const { return int(milliseconds / 86400000); }
	constexpr int Hours() const { return int(milliseconds / 3600000 % 24); }
	constexpr int Minutes() const { return int(milliseconds / 60000 % 60); }
	constexpr int Seconds() const { return int(milliseconds / 1000 % 60); }

	constexpr TimeSpan operator+(TimeSpan o) const { return {milliseconds + o.milliseconds}; }
	constexpr TimeSpan operator-(TimeSpan o) const { return {milliseconds - o.milliseconds}; }
	constexpr TimeSpan operator-() const { return {-milliseconds}; }
	constexpr auto operator<=>(const TimeSpan&) const = default;
};

struct DateTime {
	int64_t milliseconds = 0; // since the start of year 1, local time

	DateTime() = default;
	constexpr explicit DateTime(int64_t milliseconds) : milliseconds(milliseconds) {}
	DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

	// Reads ISO date-times, with or without time, fraction or zone; the zone is passed over. "Not set" if unreadable.
	static DateTime Parse(const std::string& text);
	std::string ToText() const;

	bool IsSet() const { return milliseconds != 0; }
	int Year() const;
	int Month() const;
	int Day() const;
	int Hour() const { return int(milliseconds / 3600000 % 24); }
	int Minute() const { return int(milliseconds / 60000 % 60); }
	int Second() const { return int(milliseconds / 1000 % 60); }
	// 0 is Sunday.
	int DayOfWeek() const { return int((milliseconds / 86400000 + 1) % 7); }
	// Midnight of the same day.
	DateTime Date() const { return DateTime(milliseconds - milliseconds % 86400000); }

	constexpr DateTime operator+(TimeSpan span) const { return DateTime(milliseconds + span.milliseconds); }
	constexpr DateTime operator-(TimeSpan span) const { return DateTime(milliseconds - span.milliseconds); }
	constexpr TimeSpan operator-(DateTime o) const { return {milliseconds - o.milliseconds}; }
	constexpr auto operator<=>(const DateTime&) const = default;
};

void to_json(nlohmann::ordered_json& json, const DateTime& time);
void from_json(const nlohmann::ordered_json& json, DateTime& time);
