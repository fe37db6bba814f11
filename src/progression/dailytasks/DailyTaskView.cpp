/*
 * Builds the popup once, with seven day slots, the task list and a card that takes the list's
 * place when all is claimed. SetTasksView brings it up to date from DailyTaskManager: slots first,
 * then either the card or the rows. The rows refer to the manager's own tasks, so SetRows makes
 * them anew when the set has changed. Closing the popup is also what asks for the day's bonus.
 */
#include "progression/dailytasks/DailyTaskView.h"

#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/InfoView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "progression/dailytasks/DailyTaskItemView.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/dailytasks/DailyTaskProgressSlot.h"

static constexpr float room = DailyTaskItemView::width;
static constexpr int dayCount = 7;

void DailyTaskView::Build() {
	BuildPopup(room + 2 * Theme::margin, 1500, "Daily Tasks").With([this](Ui panel) {
		timerText = panel.Text("", TextRole::Heading).Size(420, 60).At(Anchor::Top, {0, 92});
		Button* info = panel.Button("ℹ️", ButtonRole::Ghost)
							   .Named("InfoButton")
							   .Size(90, 90)
							   .At(Anchor::TopLeft, {Theme::margin, 78});
		info->onClick.Add(this, [] {
			InfoView::Answer("Info", "Complete all Daily Task for a bonus that increases every day!");
		});
		panel.Row(8).At(Anchor::Top, {0, 176}).With([this](Ui row) {
			for (int day = 0; day < dayCount; ++day)
				slots.push_back(row.Add<DailyTaskProgressSlot>("Day", day).Do(DailyTaskProgressSlot::Build));
			for (DailyTaskProgressSlot* slot : slots)
				slot->onClick.Add(this, [this, slot] {
					// There is no claim call here: Hide asks the manager for the bonus.
					slot->CanClaim() ? Hide() : ToastMessageView::Tell("Claim all tasks of the day first!");
				});
		});
		scrollView = panel.List(Axis::Vertical, 14).Size(room + 16, 1050).At(Anchor::Top, {0, 382});
		Panel* finish = panel.Panel(Look::Card).Size(room, 560).At(Anchor::Top, {0, 560}).Hidden().With([](Ui card) {
			card.Icon("rays").Size(420, 420).At(Anchor::Top, {0, -20})->tint = Color::Hex(0xffd45c, 0.7f);
			card.Icon("🎉").Size(220, 220).At(Anchor::Top, {0, 70});
			card.Text("All done for today. Put your feet up!", TextRole::Heading)
					.Do(Localized::Add)
					.Size(room - 120, 150)
					.At(Anchor::Bottom, {0, -60});
		});
		allTaskFinishView = &finish->Object();
	});
}

void DailyTaskView::Show(std::function<void()> action, bool) {
	// Sorted only when the popup opens with true; a caller that passes false leaves each row where
	// it is.
	SetTasksView(true);
	PopupView::Show(std::move(action));
	scrollView->SetPosition(1);
}

void DailyTaskView::Hide() {
	// A call that is turned down here must not get as far as the bonus.
	if (HideCalled())
		return;
	PopupView::Hide();
	// Asked at each close. The manager itself decides whether the bonus is due, so no check is
	// needed here.
	DailyTaskManager::Instance()->GiveAllTaskFinishReward();
}

void DailyTaskView::SetTasksView(bool isSetAsLastSibling) {
	const DailyTaskManager& tasks = *DailyTaskManager::Instance();
	// Comes before the early return, since the slots stay in view when the list is hidden.
	SetDailyTaskProgressSlot();
	const bool isAllDone = tasks.IsAllRewardClaim();
	allTaskFinishView->SetActive(isAllDone);
	scrollView->Object().SetActive(!isAllDone);
	if (isAllDone)
		return;

	SetRows();
	if (!isSetAsLastSibling)
		return;
	// Each waiting row goes to the very front, so the later one ends up first: A waiting, B open,
	// C waiting and D claimed become C, A, B, D. The loop runs over taskItemViews, whose order
	// doesn't change with the moves.
	for (DailyTaskItemView* row : taskItemViews)
		if (row->Task().IsWaitingForClaim())
			row->Object().SetSiblingIndex(0);
		else if (row->Task().IsClaimReward())
			row->Object().SetAsLastSibling();
}

// A new set has other rows.
void DailyTaskView::SetRows() {
	std::vector<BaseTask>& tasks = DailyTaskManager::Instance()->CurrentTasks();
	// A new set can lie at the same addresses as the old one, so the ids are compared too. Sets of
	// different length are never the same.
	const bool isSame = std::equal(tasks.begin(), tasks.end(), taskItemViews.begin(), taskItemViews.end(),
								   [](const BaseTask& task, const DailyTaskItemView* row) {
									   return &row->Task() == &task && row->TaskId() == task.Id();
								   });
	if (!isSame) {
		scrollView->Content().DestroyChildren();
		// The pointers must go along with the rows they point to.
		taskItemViews.clear();
		for (BaseTask& task : tasks)
			taskItemViews.push_back(Ui(scrollView->Content())
											.Add<DailyTaskItemView>(fmt::format("task {}", task.Id()), task)
											.Do(DailyTaskItemView::Build));
	}
	for (DailyTaskItemView* row : taskItemViews)
		row->SetView();
}

void DailyTaskView::SetDailyTaskProgressSlot() {
	const std::vector<RewardConfig>& rewards = DailyTaskManager::Instance()->ProgressRewards();
	// With five rewards, the last two slots are left as they are.
	for (size_t i = 0; i < slots.size() && i < rewards.size(); ++i)
		slots[i]->SetLayout(rewards[i]);
}

void DailyTaskView::SetTimer(TimeSpan left) {
	timerText->SetText(fmt::format("{} {}", Constant::TimerIcon, Extension::FormateTimeSpanForDaysInTwoDigit(left)));
}

void DailyTaskView::SetScrollToTop() {
	scrollView->SetOffset(0, 0.2f);
	// Walks the children and not taskItemViews, because SetTasksView may have moved the rows and
	// the first one in view is wanted.
	for (const auto& row : scrollView->Content().Children())
		if (DailyTaskItemView* item = row->GetComponent<DailyTaskItemView>(); item && !item->Task().IsClaimReward())
			return item->BlinkTask();
}
