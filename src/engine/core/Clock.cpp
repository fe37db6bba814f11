/*
 * Adds up frame times to the running time, and tells the date: the device's, or the one given to
 * SetNow plus the running time since then.
 */
#include "engine/core/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

static double runningTime = 0;
static float frameTime = 0;
static DateTime fixedNow;
static double fixedAt = 0;

DateTime Clock::Now() {
	// The added microsecond makes up for rounding, as FromSeconds cuts off: 0.1999999 s would give
	// 199 ms, and gives 200 with it.
	if (fixedNow.IsSet())
		return fixedNow + TimeSpan::FromSeconds(runningTime - fixedAt + 1e-6);
	const auto now = std::chrono::system_clock::now();
	const std::time_t seconds = std::chrono::system_clock::to_time_t(now);
	std::tm local{};
	localtime_r(&seconds, &local);
	// From the same instant as the seconds, so the two can't disagree.
	const auto fraction = std::chrono::duration_cast<std::chrono::milliseconds>(now.time_since_epoch()).count() % 1000;
	return DateTime(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min,
					std::min(local.tm_sec, 59)) + TimeSpan{fraction};
}

double Clock::RunningTime() { return runningTime; }
float Clock::FrameTime() { return frameTime; }

void Clock::Frame(float seconds) {
	// The device may have travelled while the game was open. By itself, the time zone is read only once.
	if (std::floor(runningTime) != std::floor(runningTime + seconds))
		tzset();
	frameTime = seconds;
	runningTime += seconds;
}

// An unset date brings the device's clock back.
void Clock::SetNow(DateTime now) {
	fixedNow = now;
	fixedAt = runningTime;
}

void Clock::Reset() {
	runningTime = fixedAt = 0;
	frameTime = 0;
	fixedNow = {};
}
