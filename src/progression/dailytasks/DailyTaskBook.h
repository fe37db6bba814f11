// All daily tasks and bonuses, from content/daily-tasks.json:
//
//	"1": {"pool": "GamePlay", "myMissionType": "MergeObject", "least": 3, "lableStringText": "Merge things",
//	      "totalCount": 15, "reward": {"coins": 30}, "findActions": [{"kind": "FindMergeableItem"}]}
#pragma once

#include "board/items/UnlockRewards.h"
#include "progression/dailytasks/DailyMissionType.h"

// Each day draws some tasks of the first two pools; what is fixed comes every day. The map game's tasks join once it
// pays rewards.
enum class DailyTaskType { GamePlay, Habbit, Fix, Meta };
ENUM_NAMES(DailyTaskType, GamePlay, Habbit, Fix, Meta)

struct DailyTaskConfig {
	DailyTaskType pool = DailyTaskType::GamePlay;
	DailyMissionType myMissionType = DailyMissionType::MergeObject;
	// Smaller reports don't count, such as merges of fewer things.
	int least = 0;
	// Each report counts once, however large it is.
	bool countsReports = false;
	int totalCount = 1;
	// What the task is about, or its reward.
	std::string iconImage;
	std::string lableStringText;
	UnlockRewardsConfig reward;
	// What helps to do it; see FindAction.
	Json findActions = Json::array();
	// It isn't drawn until the game has this (see FeatureCheck), and the player has seen that item.
	std::string needs, discovered;

	bool IsUnlockTask() const;
};
JSON_FIELDS(DailyTaskConfig, pool, myMissionType, least, countsReports, totalCount, iconImage, lableStringText, reward,
			findActions, needs, discovered)

struct DailyTaskBook {
	std::map<int, DailyTaskConfig> tasks;
	int gamePlayTaskCount = 4, habbitTaskCount = 2;
	// Of the very first day.
	std::vector<int> firstTimeDailyTask;
	std::vector<std::string> firstTimeProgressReward;
	// For each day, what its bonus may be.
	std::vector<std::vector<std::string>> progressRewardMapping;

	static const DailyTaskBook& Get();
	std::vector<int> Pool(DailyTaskType pool) const;
};
JSON_FIELDS(DailyTaskBook, tasks, gamePlayTaskCount, habbitTaskCount, firstTimeDailyTask, firstTimeProgressReward,
			progressRewardMapping)
