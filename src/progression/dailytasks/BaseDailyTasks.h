// The tasks of the day, wherever the player is: the main board draws them, and the map game goes on with those that can
// be done there. Both count what they hear and write the same record.
#pragma once

#include "framework/Manager.h"
#include "progression/dailytasks/BaseTask.h"
#include "progression/dailytasks/DailyTaskServerData.h"

struct Deed;

class BaseDailyTasks : public Manager<BaseDailyTasks> {
public:
	// Something was done. Nothing counts any more when all tasks are claimed.
	void UpdateTask(DailyMissionType type, int value);
	void SaveData();

	std::vector<BaseTask>& CurrentTasks() { return currentTasks; }
	bool IsAllRewardClaim() const;
	// No finished task waits for its claim.
	bool IsFinishTaskRewardClaim() const;
	// For the reminder.
	bool IsAllTaskFinish() const;

	void OnCreate() override;

protected:
	struct Report {
		DailyMissionType type;
		int value;
	};
	// What a deed means on this board, if anything.
	virtual std::optional<Report> ReportOf(const Deed& deed) const = 0;
	virtual bool ContinuesTask(const DailyTaskConfig&) const { return true; }
	// Some task has changed.
	virtual void OnTasksChange() {}

	DailyTaskServerData dailyTaskServerData;
	std::vector<BaseTask> currentTasks;
};
