/*
 * Turns calendar parts and ISO text into milliseconds since the start of year 1 and back, by way
 * of the day count of std::chrono. An unset time is written as the first day of year 1 and so
 * reads back as unset.
 */
#include "engine/core/DateTime.h"

#include <cctype>
#include <chrono>
#include <cstdio>
#include <fmt/format.h>
#include <nlohmann/json.hpp>

using namespace std::chrono;

static constexpr sys_days yearOne = sys_days(year(1) / 1 / 1);

static year_month_day DateOf(int64_t milliseconds) {
	return year_month_day(yearOne + days(milliseconds / 86400000));
}

// Takes the parts unchecked; Parse checks its own first. 2 January of year 1 at 01:00 gives (1 *
// 24 + 1) * 3600000 = 90000000.
DateTime::DateTime(int y, int month, int day, int hour, int minute, int second)
	: milliseconds(((sys_days(year(y) / month / day) - yearOne).count() * 24LL + hour) * 3600000 + minute * 60000LL +
				   second * 1000LL) {}

DateTime DateTime::Parse(const std::string& text) {
	int y = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, read = 0;
	// Each %n notes how far the text was read and doesn't count in the result, so read ends behind
	// the last part that matched: 10 after a bare date, 19 after the seconds.
	if (std::sscanf(text.c_str(), "%4d-%2d-%2d%n%*1[T ]%2d:%2d%n:%2d%n", &y, &month, &day, &read, &hour, &minute, &read,
					&second, &read) < 3)
		return {};
	const year_month_day date = year(y) / month / day;
	if (y < 1 || !date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59)
		return {};
	DateTime parsed(y, month, day, hour, minute, second);
	// Three digits count at most, worth 100, 10 and 1: ".25" adds 250 ms. The closing null ends a
	// shorter fraction.
	if (text[size_t(read)] == '.')
		for (int64_t digitWorth = 100; digitWorth > 0 && std::isdigit(uint8_t(text[size_t(++read)])); digitWorth /= 10)
			parsed.milliseconds += (text[size_t(read)] - '0') * digitWorth;
	return parsed;
}

std::string DateTime::ToText() const {
	return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{:03}", Year(), Month(), Day(), Hour(), Minute(), Second(),
					   milliseconds % 1000);
}

int DateTime::Year() const { return int(DateOf(milliseconds).year()); }
int DateTime::Month() const { return int(unsigned(DateOf(milliseconds).month())); }
int DateTime::Day() const { return int(unsigned(DateOf(milliseconds).day())); }

void to_json(nlohmann::ordered_json& json, const DateTime& time) {
	json = time.ToText();
}

void from_json(const nlohmann::ordered_json& json, DateTime& time) {
	time = json.is_string() ? DateTime::Parse(json.get<std::string>()) : DateTime();
}
