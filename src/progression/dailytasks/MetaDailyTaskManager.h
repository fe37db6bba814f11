// Goes on with the day's tasks in the map game. A new day begins when the player is back on the main board.
#pragma once

#include "progression/dailytasks/BaseDailyTasks.h"

class MetaDailyTaskManager : public BaseDailyTasks {
protected:
	std::optional<Report> ReportOf(const Deed& deed) const override;
	// Claims are made on the main board, so only what is done counts here.
	bool ContinuesTask(const DailyTaskConfig& task) const override {
		return task.myMissionType != DailyMissionType::AllComplete;
	}
};
