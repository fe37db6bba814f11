// What all live events share: the calendar, the deeds that give points, and the road.
#include "../board/TestBoard.h"

#include "engine/core/Random.h"
#include "events/core/EventCalendar.h"
#include "events/core/EventDeeds.h"
#include "events/core/RoadProgress.h"
#include "framework/Season.h"
#include "framework/data/MetaDataManager.h"

#include <gtest/gtest.h>

// Walks through 400 days and asks at noon what is on, with the same moment as both ends of the
// range. An event that lasts several days is met several times, which is what puts its id to the
// test.
TEST(EventCalendar, AlwaysHasSomethingOn) {
	const DateTime first(2026, 1, 1);
	std::map<std::string, std::map<int, DateTime>> starts;
	for (int day = 0; day < 400; ++day) {
		const DateTime noon = first + TimeSpan::FromDays(day + 0.5);
		size_t count = 0;
		for (const char* feature : {"points", "tourney"})
			for (const EventDates& dates : EventCalendar::Between(feature, noon, noon)) {
				// The insertion leaves an entry that is already there alone. The first start seen
				// for an id is therefore compared with every later one, and an id that came back
				// for another event would show a different date.
				++count;
				// The same event keeps its id, and no other one ever gets it.
				const auto known = starts[feature].emplace(dates.eventID, dates.startDate).first;
				EXPECT_EQ(known->second, dates.startDate);
				EXPECT_EQ(EventCalendar::Find(feature, dates.eventID).endDate, dates.endDate);
			}
		EXPECT_GE(count, 1u) << noon.ToText();
	}
	// 400 days are about 57 weeks, so this asks for nearly one points event a week.
	EXPECT_GE(starts["points"].size(), 50u);
	// An id from before the walk must get an answer too, and one that has ended.
	EXPECT_TRUE(EventCalendar::Find("points", 20250101).HasEnded());
	for (const std::string& mistake : ContentFile::Mistakes())
		EXPECT_EQ(mistake.find("calendar"), std::string::npos) << mistake;
}

// Keeps the awards one by one instead of adding them up, so that tests see their number and order
// too.
struct Counter : Component {
	EventPointTable table;
	std::vector<int> awards;
	void Count(const EventDeed& deed) {
		for (const auto& award : table.AwardsFor(deed))
			awards.push_back(award.points);
	}
};

TEST(EventDeeds, CountsEachKindOfDeedAlsoFromBeforeItWasReady) {
	TestBoard board{"eee...", "......"};
	SceneObject* scene = AreaManager::Instance()->Object().AddChild("Events");
	auto* deeds = scene->AddComponent<EventDeeds>();
	auto* counter = scene->AddComponent<Counter>();
	counter->table = FromText<EventPointTable>(R"({"MergeObject": {"items": {"Eggs 1": 0}, "other": [0, 1, 5]}, "MergeChest": {"items": {"Eggs 1": 3}},
		"DigResourceEvent": {"energy": {"5": 7}}})");
	// Nobody counts yet, so this deed has to be kept until CountFor hands it over. It matches two
	// kinds of the table at once and gives two awards; the 3 can only come from MergeChest.
	Deeds::onDeed({Deed::ItemMade, 21, 1, 1, TestBoard::Cell(0, 0)});
	EXPECT_TRUE(counter->awards.empty());
	deeds->CountFor(counter, &Counter::Count);
	EXPECT_EQ(counter->awards, (std::vector{3, 1}));

	counter->awards.clear();
	Deeds::onDeed({.kind = Deed::EnergyWorkedOff, .count = 5});
	Deeds::onDeed({.kind = Deed::EnergyWorkedOff, .count = 4});
	Deeds::onDeed({Deed::ItemMade, 21, 9});
	Deeds::onDeed({Deed::ChestOpened, 12, 0});
	// Four deeds leave just two awards: the 5 energy give the 7 listed for them, and a deed
	// without points adds no entry, not even a zero.
	EXPECT_EQ(counter->awards, (std::vector{7, 4}));
	deeds->Stop();
	Deeds::onDeed({.kind = Deed::EnergyWorkedOff, .count = 5});
	EXPECT_EQ(counter->awards.size(), 2u);
}

// The road has three stages of 10 points and so ends at 30. What a stage gives to everyone stands
// under "normal", what needs the pass under "ticket".
struct RoadTest : testing::Test {
	TestBoard board{"..."};
	RoadProgress road;
	RoadTest() { road.eventRewardConfigs = StageContent::MakeRoad(Stages()); }

	static std::vector<StageContent> Stages() {
		return FromText<std::vector<StageContent>>(R"([{"points": 10, "normal": "2 Eggs 1", "ticket": "50 coins"},
			{"points": 10, "normal": "season chest 1", "ticket": "Chests 1"}, {"points": 10, "normal": "5 gems", "ticket": "Chests 2"}])");
	}
};

TEST_F(RoadTest, KnowsItsStages) {
	struct Case { int points, index, start; bool isOver; float position; };
	// Stages count from 1, and a full stage already belongs to the next: 10 points are index 2.
	// The position counts whole stages plus a fraction, so 29 points are 2 + 9/10. From 30 on
	// index and start stay at the last stage and the position stays at 3, however many points
	// follow.
	for (const Case& c : {Case{0, 1, 0, false, 0}, {10, 2, 10, false, 1}, {29, 3, 20, false, 2.9f}, {30, 3, 20, true, 3}, {45, 3, 20, true, 3}}) {
		road.curruntPoint = c.points;
		EXPECT_EQ(road.GetCurrentIndex(), c.index) << c.points;
		EXPECT_EQ(road.StageStart(), c.start) << c.points;
		EXPECT_EQ(road.IsReachMaxLevel(), c.isOver) << c.points;
		EXPECT_FLOAT_EQ(road.Position(c.points), c.position) << c.points;
	}
	// A road without stages still answers with the first index.
	EXPECT_EQ(RoadProgress().GetCurrentIndex(), 1);
}

TEST_F(RoadTest, GivesEachRewardOnce) {
	road.AddEventPoints(20);
	EXPECT_TRUE(road.IsRewardRemainClaim());
	std::vector<RewardConfig> rewards = road.ClaimAll();
	// 20 points reach two stages. "2 Eggs 1" comes as two single rewards, and the season chest is
	// the third.
	ASSERT_EQ(rewards.size(), 3u);
	EXPECT_EQ(rewards[0].itemID, 21);
	EXPECT_EQ(rewards[2].itemID, 0) << "Without a season its chest is a coin.";
	EXPECT_TRUE(road.ClaimAll().empty());
	// The last stage counts like all others, and the pass opens what was reached before.
	road.AddEventPoints(10);
	EXPECT_TRUE(road.IsRewardRemainClaim());
	road.isTicketBuy = true;
	// One normal reward of the last stage and three of the pass. Amounts such as "5 gems" are a
	// single reward, unlike items.
	EXPECT_EQ(road.ClaimAll().size(), 4u);
	EXPECT_FALSE(road.IsRewardRemainClaim());
}

TEST_F(RoadTest, IsDrawnForWhatThePlayerHas) {
	// The three stages are the same, so a difference between the drawn ones can only come from the
	// draw.
	const std::vector<StageContent> stages(3, FromText<StageContent>(R"({"points": 10, "normal": "Seeds 0", "ticket": "Seeds 0",
		"normalVariants": {"withMap": "Seeds 1", "withSeason": "Seeds 2", "any": ["Eggs 1", "Wood 1"]}})"));
	const auto first = [&] { return StageContent::MakeRoad(stages)[0].normalRewardData.level; };
	EXPECT_EQ(first(), 0);
	Season::isActive = true;
	EXPECT_EQ(first(), 2);
	MetaDataManager::MetaPlayerLevel().SetValue(5);
	const RewardStages drawn = StageContent::MakeRoad(stages);
	EXPECT_NE(drawn[0].normalRewardData.itemID, drawn[1].normalRewardData.itemID);
	// There is nothing new left for the third one; it gets something all the same.
	EXPECT_EQ(drawn[2].normalRewardData.level, 1);
	// The flag is static and would stay on for the tests that follow. Without a season "Seeds 2"
	// drops out, and the variants that are left have level 1.
	Season::isActive = false;
	EXPECT_EQ(first(), 1);
}
