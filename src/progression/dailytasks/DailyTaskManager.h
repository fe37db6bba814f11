// Draws a new set of tasks each midnight: some to do on the board, some to spend and earn, and the one that asks for
// all others. Whoever claims them all gets the day's bonus, and the next day's is better.
#pragma once

#include "engine/core/Routine.h"
#include "progression/dailytasks/BaseDailyTasks.h"

class DailyTaskView;
class HudButton;

class DailyTaskManager : public BaseDailyTasks {
public:
	// None in the map game.
	static DailyTaskManager* Instance() { return dynamic_cast<DailyTaskManager*>(BaseDailyTasks::Instance()); }

	// The task was finished; its reward flies from that point of the canvas.
	void ClaimTask(BaseTask& task, Vec2 from);
	// If all is claimed, and only once a day.
	void GiveAllTaskFinishReward();

	const std::vector<RewardConfig>& ProgressRewards() const {
		return dailyTaskServerData.dailyTaskDataConfig.progressReward;
	}
	int CurrentProgressIndex() const { return dailyTaskServerData.dailyTaskDataConfig.currentProgressIndex; }
	bool IsGiveTodayReward() const { return dailyTaskServerData.dailyTaskDataConfig.isGiveTodayReward; }
	TimeSpan TimeLeft() const;

	void OnStart() override;

protected:
	std::optional<Report> ReportOf(const Deed& deed) const override;
	void OnTasksChange() override;

private:
	void OnBoardReady();
	Routine WatchTheDay();
	void StartFirstDay();
	void StartNewDay();
	// What was finished has been earned, claimed or not.
	void PayWhatWaits();
	void Begin(const std::vector<int>& taskIds);
	std::vector<int> DrawTasks();
	void MoveProgress();
	void DrawProgressRewards();
	void CountClaims();
	void SetBadge(bool isNew);

	HudButton* button = nullptr;
	// None without a main screen.
	DailyTaskView* view = nullptr;
};
