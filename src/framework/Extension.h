// How times, prices and sizes are written for the player. The forms differ in when they turn to hours and days.
#pragma once

#include "engine/core/DateTime.h"

#include <cstdint>
#include <string>
#include <utility>

struct Extension {
	// 59:59, 25:03:00
	static std::string FormateTimeSpan(TimeSpan span);
	// 59:59, 23:59:59, 01d:00h:00m
	static std::string FormateTimeSpanForDays(TimeSpan span);
	// 59m 59s, 24h 00m 00s, 01d 00h 01m
	static std::string FormateTimeSpanWithoutColon(TimeSpan span);
	// 59:59, 24h:00m, 01d:01h
	static std::string FormateTimeSpanForDaysInTwoDigit(TimeSpan span);
	// 59:59, 24h:00m, 01d:01h:30m
	static std::string FormateTimeSpanForDaysInThreeDigit(TimeSpan span);

	// What it costs to skip a wait.
	static int GetGemsCount(TimeSpan left);
	// A store price and its currency as one label.
	static std::string GetIapPriceText(const std::pair<std::string, std::string>& price);
	static float ConvertByteToMegaByte(int64_t bytes) { return float(bytes / 1024) / 1024; }
	// Leaves only what analytics accepts in a name.
	static std::string GetEventTitle(const std::string& text);
};
