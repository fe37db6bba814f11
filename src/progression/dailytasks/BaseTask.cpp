/*
 * Holds the count of one task and its two flags, finished and claimed. Reports raise the count
 * until the task is finished, and GiveReward then pays it once. The task that asks for all others
 * refuses reports and gets its numbers from CountClaims.
 */
#include "progression/dailytasks/BaseTask.h"

#include "services/analytics/AnalyticsEventManager.h"

static constexpr const char *CURRENT_COUNT = "CurrentCounter", *IS_CLAIM_REAWARD = "IsClaimReaward",
							*IS_FINISH_TASK = "IsFinishTask";

BaseTask::BaseTask(int id, const DailyTaskConfig& config, const Json& saved)
	: id(id), config(&config), totalCount(config.totalCount) {
	currentCount = Member<int>(saved, CURRENT_COUNT);
	isClaimReward = Member<bool>(saved, IS_CLAIM_REAWARD);
	// A saved count that reaches the goal finishes the task even without the flag. The all-others
	// task is left out, as its real total is known only after CountClaims.
	isFinishTask = Member<bool>(saved, IS_FINISH_TASK) || (currentCount >= totalCount && !IsCompleteAll());
}

Json BaseTask::GetTaskSaveData() const {
	return {{CURRENT_COUNT, currentCount}, {IS_CLAIM_REAWARD, isClaimReward}, {IS_FINISH_TASK, isFinishTask}};
}

bool BaseTask::UpdateTask(int value, DailyMissionType type) {
	if (type != config->myMissionType || IsCompleteAll() || (config->least > 0 && value < config->least))
		return false;
	// A merge of 5 adds 1 if reports are counted, otherwise 5.
	SetCount(currentCount + (config->countsReports ? 1 : value));
	return true;
}

void BaseTask::CountClaims(int claimed, int others) {
	totalCount = others;
	SetCount(claimed);
}

void BaseTask::SetCount(int count) {
	// Negative reports stop at 0.
	currentCount = isFinishTask ? totalCount : std::clamp(count, 0, totalCount);
	isFinishTask = currentCount >= totalCount;
}

void BaseTask::GiveReward(Vec2 from) {
	if (!IsWaitingForClaim())
		return;
	isClaimReward = true;
	config->reward.GiveReward();
	config->reward.PlayAnimaion(from);
	const std::string name = EnumName(config->myMissionType);
	AnalyticsEventManager::LogEvent("DailyTask_Data", {{name, name}});
}
