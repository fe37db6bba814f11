// Tests don't depend on the calendar that designers draw. What is on in them begins on the day on which a HeadlessGame
// begins, a Monday, and comes again and again. A test may plan something else before its game starts; the next one has the
// usual plan again:
//
//	PlanEvents("island", {{"C", "Coral Bay"}}, {"CCC....", "......."});
#pragma once

#include "engine/core/DateTime.h"
#include "events/core/EventCalendar.h"

#include <gtest/gtest.h>

// One letter a day.
inline void PlanEvents(const std::string& feature, std::map<std::string, std::string> letters, std::vector<std::string> weeks,
					   int announcedBefore = 3, int keptAfter = 20) {
	// Weeks are counted from the first Monday of 2024.
	const int since = int((DateTime(2026, 5, 4) - DateTime(2024, 1, 1)).TotalDays()) / 7;
	std::ranges::rotate(weeks, weeks.end() - since % int(weeks.size()));
	EventCalendar::Weeks()[feature] = {announcedBefore, keptAfter, std::move(letters), std::move(weeks)};
}

inline void PlanUsualEvents() {
	const std::map<std::string, std::string> deeds{{"M", "MergeRush"}, {"C", "OpenChest"}, {"B", "UseBuilder"}, {"D", "DigResource"}};
	PlanEvents("points", deeds, {"CCCC...", "BBBB...", "MMMM...", "DDDD..."});
	PlanEvents("tourney", deeds, {"....DDD", "....MMM", "....CCC", "....MMM"}, 1, 30);
	PlanEvents("island", {{"C", "Coral Bay"}, {"A", "Aurora Peak"}}, {"CCCCCCC", "CCC....", "AAAAAAA", "AA....."}, 2, 12);
	const std::string lanterns = "LLLLLLL", berries = "BBBBBBB";
	PlanEvents("season", {{"L", "Lantern Festival"}, {"B", "Berry Fair"}},
			   {lanterns, lanterns, berries, berries, berries, berries, lanterns, lanterns});
	PlanEvents("boosts",
			   {{"I", "IngredientPixies"}, {"K", "HarvestBoost"}, {"O", "FastOrder"}, {"G", "GoldenTimer"}, {"P", "Pixies"}, {"B", "FastBuild"}, {"E", "EnergyDiscount"}},
			   {"IKOGPBE"}, 0, 0);
}

struct PlannedEvents : testing::EmptyTestEventListener {
	void OnTestStart(const testing::TestInfo&) override { PlanUsualEvents(); }
};
inline const bool eventsArePlanned = (testing::UnitTest::GetInstance()->listeners().Append(new PlannedEvents), true);
