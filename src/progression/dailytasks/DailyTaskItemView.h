// A row of the daily tasks: what to do, how far it is, what it pays, and a button that helps or pays.
#pragma once

#include "engine/ui/Ui.h"
#include "progression/dailytasks/BaseTask.h"

class DailyTaskItemView : public Widget {
public:
	static constexpr float width = 880, height = 166;

	explicit DailyTaskItemView(BaseTask& task) : baseTask(task), taskId(task.Id()) {}

	BaseTask& Task() const { return baseTask; }
	int TaskId() const { return taskId; }
	void SetView();
	// Light runs over it.
	void BlinkTask();

	static void Build(DailyTaskItemView& row);

private:
	void AddParts();
	void OnClaimButtonClick();

	BaseTask& baseTask;
	int taskId;
	Button *findButton = nullptr, *claimButton = nullptr;
	Label *lableText = nullptr, *taskReward = nullptr;
	FillBar* bar = nullptr;
	SceneObject *content = nullptr, *rays = nullptr, *doneLable = nullptr, *glow = nullptr;
};
