// One of the times of the day at which a wheel can be spun for free; they stand in content/spin-windows.json, the earliest
// first.
#pragma once

#include "engine/store/ContentFile.h"

struct SpinActiveTimeData {
	// Full hours. At the end it is over.
	int startTime = 0, endTime = 0;

	bool IsTimeInSlot(DateTime time) const { return startTime <= time.Hour() && time.Hour() < endTime; }
	static const std::vector<SpinActiveTimeData>& All();
};
JSON_FIELDS(SpinActiveTimeData, startTime, endTime)

inline const std::vector<SpinActiveTimeData>& SpinActiveTimeData::All() {
	static const auto all = ContentFile("spin-windows.json").Read<std::vector<SpinActiveTimeData>>();
	return all;
}
