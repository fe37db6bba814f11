// Which boosts run, and how strong each is. The boost manager above writes it.
//
//	const int price = Boosts::EnergyPrice(step.energy);
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

#include <map>

class Boosts {
public:
	enum Id { FastBuild = 0, GoldenTimer = 1, Pixies = 2, FastOrder = 3, EnegryDiscount = 4, HarvestBoost = 5, IngredientPixies = 6 };

	// What each running one is worth: coins for a gem, percent off, or nothing that has a number.
	static inline std::map<Id, int> running;
	// While FastBuild runs, what some building times become, in seconds. All others get shorter by its worth.
	static inline std::map<int, int> fastBuildTimes;
	// The player meets its effect: a good moment to explain it.
	static inline Signal<Id> onNoticed;
	static inline const RunEnd clear{[] { running.clear(); }};

	static bool IsRunning(Id id) { return running.contains(id); }
	static int Worth(Id id) { return IsRunning(id) ? running[id] : 0; }

	// What costs that much energy otherwise.
	static int EnergyPrice(int energy) { return energy - energy * Worth(EnegryDiscount) / 100; }
	// How long a building takes that needs that much time otherwise.
	static TimeSpan BuildTime(TimeSpan time) {
		const int seconds = int(time.TotalSeconds());
		const auto mapped = IsRunning(FastBuild) ? fastBuildTimes.find(seconds) : fastBuildTimes.end();
		return TimeSpan::FromSeconds(mapped != fastBuildTimes.end() ? mapped->second : seconds - int64_t(seconds) * Worth(FastBuild) / 100);
	}
};
