/*
 * Plays the daily tasks on a ProgressionBoard and checks how they count, change at midnight,
 * survive restarts and pay. Progress comes in as deeds or directly through UpdateTask; time moves
 * by Restart with an absence or by Clock::SetNow. The results are read back as task ids, saved
 * states, coins and reward bubbles. Ids() and States() return copies, so a snapshot taken before a
 * restart can be compared with one taken after it. The bonus of the day is given only after all
 * tasks are claimed, so the tests claim first and then ask for it.
 */
#include "ProgressionBoard.h"

#include "board/Deeds.h"
#include "board/hud/RewardBubble.h"
#include "engine/core/Clock.h"
#include "services/notifications/BaseLocalNotification.h"

#include <gtest/gtest.h>

struct DailyTaskTest : testing::Test {
	ProgressionBoard board;

	// Looks the manager up at each call, because a restart builds the scene anew and a kept
	// reference could point to the former one. The map game doesn't add this component, so the
	// tests ask only before and after it.
	static DailyTaskManager& Tasks() { return *DailyTaskManager::Instance(); }
	static std::vector<int> Ids() {
		std::vector<int> ids;
		for (const BaseTask& task : Tasks().CurrentTasks())
			ids.push_back(task.Id());
		return ids;
	}
	// Keeps the order of CurrentTasks(), so index 0 is the first task of the day in both Ids() and
	// here.
	static std::vector<Json> States() {
		std::vector<Json> states;
		for (const BaseTask& task : Tasks().CurrentTasks())
			states.push_back(task.GetTaskSaveData());
		return states;
	}
	// One large report finishes the tasks that add up amounts. A task that counts reports gains
	// one step at most from it, so the loop goes on with reports of 5, stopping as soon as the
	// task is finished.
	static void ClaimAll() {
		for (BaseTask& task : Tasks().CurrentTasks()) {
			Tasks().UpdateTask(task.Config().myMissionType, task.TotalCount() * 5);
			for (int i = 0; i < task.TotalCount() && !task.IsFinishTask(); ++i)
				Tasks().UpdateTask(task.Config().myMissionType, 5);
			EXPECT_TRUE(task.IsWaitingForClaim()) << task.Id();
			Tasks().ClaimTask(task, {});
		}
	}
};

TEST_F(DailyTaskTest, WhatCountsForATask) {
	// With least 3, the reports 3, 5, 2 give 2 when reports are counted, since the 2 is too small,
	// and 3 + 5 = 8 when amounts are added. With least 5, only 5 and 7 of 3, 5, 7 count. A -1
	// takes one back but never goes below zero, so -1, 1 ends at 1. The 500 coins stop at the
	// total of 10.
	struct Case {
		DailyMissionType asked;
		int least;
		bool countsReports;
		std::vector<int> reports;
		int count;
	} cases[]{
			{DailyMissionType::MergeObject, 3, true, {3, 5, 2}, 2},
			{DailyMissionType::MergeObject, 3, false, {3, 5, 2}, 8},
			{DailyMissionType::MergeObject, 5, true, {3, 5, 7}, 2},
			{DailyMissionType::UseGnoms, 0, false, {1, 1, -1}, 1},
			{DailyMissionType::UseGnoms, 0, false, {-1, 1}, 1},
			{DailyMissionType::CollectCoin, 0, false, {500}, 10},
	};
	for (const Case& each : cases) {
		DailyTaskConfig config;
		config.myMissionType = each.asked;
		config.least = each.least;
		config.countsReports = each.countsReports;
		config.totalCount = 10;
		BaseTask task(1, config);
		for (const int value : each.reports)
			task.UpdateTask(value, each.asked);
		// A report of another mission type must leave the count alone.
		task.UpdateTask(3, DailyMissionType::AdWatch);
		EXPECT_EQ(task.CurrentCount(), each.count);
		// Ten is the whole total, so it finishes any task that adds amounts. Where reports are
		// counted it is a single step, from 2 to 3 of 10.
		task.UpdateTask(10, each.asked);
		EXPECT_EQ(task.IsFinishTask(), !each.countsReports);
		if (task.IsFinishTask())
			task.UpdateTask(-1, each.asked);
		EXPECT_EQ(task.IsFinishTask(), !each.countsReports) << "What is finished stays so.";
	}
}

TEST_F(DailyTaskTest, ADayIsPlayedClaimedAndRemembered) {
	EXPECT_EQ(Ids(), DailyTaskBook::Get().firstTimeDailyTask);
	Deeds::onDeed({Deed::ItemsMerged, 21, 0, 5});
	Deeds::onDeed({Deed::ObstacleRemoved, 60, 0});
	// Taken after both deeds, so the restart below has progress to lose, not just zeros.
	const std::vector<Json> before = States();
	EXPECT_EQ(before[0]["CurrentCounter"], 1);
	board.Restart();
	EXPECT_EQ(States(), before);

	Tasks().GiveAllTaskFinishReward();
	EXPECT_TRUE(RewardBubbleHelper::Instance()->Bubbles().empty()) << "not before all is claimed";
	ClaimAll();
	EXPECT_TRUE(Tasks().IsAllRewardClaim());
	// Restarting between the last claim and the bonus shows that the claims are saved and the
	// bonus can still be had afterwards.
	board.Restart();
	ASSERT_TRUE(Tasks().IsAllRewardClaim());
	Tasks().GiveAllTaskFinishReward();
	// The second call must add nothing: one bubble holding one reward. The size is asserted first
	// because the next line reads element 0.
	Tasks().GiveAllTaskFinishReward();
	ASSERT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	EXPECT_EQ(RewardBubbleHelper::Instance()->Bubbles()[0]->pendingRewards.size(), 1u);
}

TEST_F(DailyTaskTest, EachMidnightBringsANewSetAndTheNextBonusIfTheLastWasTaken) {
	// Lands at 8:00 that many days after today, whatever the hour is now. At 15:00 with days = 1
	// the target is 32 hours after the last midnight, so the absence is 32 - 15 = 17 hours.
	const auto nextDay = [&](int days) {
		const DateTime morning = Clock::Now().Date() + TimeSpan::FromHours(24 * days + 8);
		board.Restart(morning - Clock::Now());
	};
	const int days = int(Tasks().ProgressRewards().size());
	ASSERT_EQ(days, 7);
	std::vector<int> before = Ids();
	int index = 0;
	// Two rounds of seven days with the bonus skipped on days 1, 4, 7, 10 and 13. Nine are taken,
	// so the index passes its end once and finishes at 9 % 7 = 2.
	for (int day = 0; day < 2 * days; ++day) {
		EXPECT_EQ(Tasks().CurrentProgressIndex(), index);
		const bool takesBonus = day % 3 != 1;
		if (takesBonus) {
			ClaimAll();
			Tasks().GiveAllTaskFinishReward();
			index = (index + 1) % days;
		}
		// Absences run from one to four days. The index moves by one for a bonus taken, however
		// long the absence, and a skipped bonus neither moves nor resets it.
		nextDay(day % 4 + 1);
		const std::vector<int> today = Ids();
		EXPECT_EQ(std::set(today.begin(), today.end()).size(), today.size());
		EXPECT_EQ(today.size(), 7u);
		EXPECT_EQ(States()[0]["CurrentCounter"], 0);
		for (const int id : today) {
			const bool isHabit = DailyTaskBook::Get().tasks.at(id).pool == DailyTaskType::Habbit;
			// The first change is left out, as the set before it is the fixed one for new players.
			const bool isRepeated = day > 0 && std::count(before.begin(), before.end(), id) > 0;
			EXPECT_FALSE(isHabit && isRepeated) << "the same habit as yesterday";
		}
		before = today;
	}
	std::set<int> items;
	for (const RewardConfig& reward : Tasks().ProgressRewards())
		items.insert(reward.itemID);
	EXPECT_EQ(items.size(), Tasks().ProgressRewards().size());

	// Awake at midnight.
	const DateTime midnight = Clock::Now().Date() + TimeSpan::FromDays(1);
	// Gives the counters a chance to leave 0, so that the reset at midnight has something to do.
	Deeds::onDeed({Deed::ItemsMerged, 21, 0, 5});
	// Two seconds before midnight, and the four seconds that follow cross it without a restart.
	Clock::SetNow(midnight - TimeSpan::FromSeconds(2));
	board.game->Run(4);
	for (const Json& state : States())
		EXPECT_EQ(state["CurrentCounter"], 0);
}

TEST_F(DailyTaskTest, WhatWasFinishedIsPaidAtMidnight) {
	// Finishes the tasks but claims none, which leaves the payment to the change of day.
	for (BaseTask& task : Tasks().CurrentTasks())
		for (int i = 0; i < task.TotalCount() && !task.IsFinishTask(); ++i)
			Tasks().UpdateTask(task.Config().myMissionType, 5);
	const int coins = DataManager::Coin().Value();
	board.Restart(TimeSpan::FromDays(1));
	const int paid = DataManager::Coin().Value();
	EXPECT_GT(paid, coins);
	EXPECT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u) << "and the bonus of the day";
	EXPECT_EQ(Tasks().CurrentProgressIndex(), 1);
	// Nothing was finished on this second day, so the coins must stay as they are; a second
	// payment for the old tasks would show here.
	board.Restart(TimeSpan::FromDays(1));
	EXPECT_EQ(DataManager::Coin().Value(), paid);
}

TEST_F(DailyTaskTest, AClockThatWasAheadCostsNoDays) {
	// An end of day kept from nine days ahead would leave more than nine days to wait after the
	// clock goes back.
	board.Restart(TimeSpan::FromDays(9));
	board.Restart(TimeSpan::FromDays(-9));
	EXPECT_LE(Tasks().TimeLeft().TotalDays(), 1);
	EXPECT_GT(Tasks().TimeLeft().TotalDays(), 0);
}

TEST_F(DailyTaskTest, TheReminderComesInTheEvening) {
	// Sets the hour within the current day and doesn't run the game, so the same tasks stay in
	// place between the calls. The reminder is due at 22:00: 13 hours from 9:00, none from 22:00,
	// and 23 from 23:00, which is the next evening.
	const auto hoursUntil = [](int hour) {
		Clock::SetNow(Clock::Now().Date() + TimeSpan::FromHours(hour));
		return BaseLocalNotification::Create("DailyTaskNotify", {})->GetFireTimes().at(0).TotalHours();
	};
	EXPECT_EQ(hoursUntil(9), 13);
	EXPECT_EQ(hoursUntil(22), 0);
	EXPECT_EQ(hoursUntil(23), 23);
	ClaimAll();
	// With all claimed, today's evening is passed over: 13 + 24 = 37.
	EXPECT_EQ(hoursUntil(9), 37);
}

TEST_F(DailyTaskTest, TheMapGameGoesOnWithTheDay) {
	const std::vector<Json> before = States();
	Json saved = DataManager::Instance()->GetLocalSavedDailyTaskData();
	// Task 30 starts with a counter of 1, so the merge in the map game must bring it to 2. The
	// entry below it is no task state at all and has to come through both restarts unchanged.
	saved["taskData"]["30"] = R"({"CurrentCounter":1,"IsClaimReaward":false,"IsFinishTask":false})";
	saved["taskData"]["7777"] = "of another version";
	DataManager::Instance()->SaveDailyTaskToLocalData(saved);
	ProgressionBoard::inMapGame = true;
	board.Restart();
	Deeds::onDeed({Deed::ItemsMerged, 21, 0, 5});

	ProgressionBoard::inMapGame = false;
	board.Restart();
	EXPECT_EQ(DataManager::Instance()->GetLocalSavedDailyTaskData()["taskData"]["7777"], "of another version");
	std::vector<Json> after = States();
	// One more than before: task 30 was taken up, the unreadable entry was not.
	ASSERT_EQ(after.size(), before.size() + 1);
	EXPECT_EQ(after.back()["CurrentCounter"], 2);
	after.pop_back();
	EXPECT_EQ(after, before) << "merges on the map are no merges on the board";
}
