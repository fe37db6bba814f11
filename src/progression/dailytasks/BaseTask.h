// A task of the day and how far it is.
#pragma once

#include "progression/dailytasks/DailyTaskBook.h"

class BaseTask {
public:
	// Fresh, or as it was saved.
	BaseTask(int id, const DailyTaskConfig& config, const Json& saved = {});

	int Id() const { return id; }
	const DailyTaskConfig& Config() const { return *config; }
	int CurrentCount() const { return currentCount; }
	int TotalCount() const { return totalCount; }
	bool IsFinishTask() const { return isFinishTask; }
	bool IsClaimReward() const { return isClaimReward; }
	bool IsWaitingForClaim() const { return isFinishTask && !isClaimReward; }
	// It asks to claim all others of the day.
	bool IsCompleteAll() const { return config->myMissionType == DailyMissionType::AllComplete; }

	Json GetTaskSaveData() const;
	// True if the report concerns it.
	bool UpdateTask(int value, DailyMissionType type);
	// So many of the others are claimed, out of that many.
	void CountClaims(int claimed, int others);
	// Pays; the reward flies from that point of the canvas.
	void GiveReward(Vec2 from);

private:
	// What is finished stays so, whatever is taken back later.
	void SetCount(int count);

	int id;
	const DailyTaskConfig* config;
	int currentCount = 0, totalCount = 1;
	bool isClaimReward = false, isFinishTask = false;
};
