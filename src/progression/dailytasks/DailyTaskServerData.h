// What is saved of the daily tasks. The members keep their names: saved games depend on them.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/store/OrderedMap.h"

struct DailyTaskDataConfig {
	// The day of the bonus list.
	int currentProgressIndex = 0;
	// The midnight that ends the set.
	DateTime endTime;
	bool isGiveTodayReward = false;
	// Not drawn again on the next day.
	std::vector<int> lastHabbiteTaskIds;
	// The bonus of each day.
	std::vector<RewardConfig> progressReward;
};
JSON_FIELDS(DailyTaskDataConfig, currentProgressIndex, endTime, isGiveTodayReward, lastHabbiteTaskIds, progressReward)

struct DailyTaskServerData {
	// Task id -> its state as text, in the order of the set.
	OrderedMap<int, std::string> taskData;
	::DailyTaskDataConfig dailyTaskDataConfig;
};
JSON_FIELDS(DailyTaskServerData, taskData, dailyTaskDataConfig)
