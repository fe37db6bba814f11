// The tasks of the day, the time that is left for them, and the bonus for whoever claims them all.
#pragma once

#include "engine/core/DateTime.h"
#include "framework/views/PopupView.h"

class DailyTaskItemView;
class DailyTaskProgressSlot;

class DailyTaskView : public PopupView {
public:
	void Build() override;

	void Show(std::function<void()> action = {}, bool isForceShow = false) override;
	// Takes the bonus too, if it is due.
	void Hide() override;
	// Reordered, finished tasks come first and claimed ones last.
	void SetTasksView(bool isSetAsLastSibling);
	void SetTimer(TimeSpan left);
	// And makes the first task that isn't claimed blink.
	void SetScrollToTop();

private:
	void SetRows();
	void SetDailyTaskProgressSlot();

	Label* timerText = nullptr;
	ScrollList* scrollView = nullptr;
	SceneObject* allTaskFinishView = nullptr;
	std::vector<DailyTaskProgressSlot*> slots;
	// In the order of the day's set.
	std::vector<DailyTaskItemView*> taskItemViews;
};
