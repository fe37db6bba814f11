/*
 * Runs the day on the main board: it draws the tasks, pays claims and the day's bonus, and keeps
 * the view and the HUD button up to date. Once the board is loaded, OnBoardReady begins a day if
 * no tasks were restored, and WatchTheDay then checks every second whether the day is over. Both
 * ways to start a day end in Begin, which replaces the tasks and saves. Claims go through
 * ClaimTask, which recounts the all-others task; the bonus is paid only when everything is
 * claimed.
 */
#include "progression/dailytasks/DailyTaskManager.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "engine/draw/BoardCamera.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/hud/HudButton.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "progression/FirstTimeArrow.h"
#include "progression/dailytasks/DailyTaskView.h"
#include "services/analytics/AnalyticsEventManager.h"

static const char* const startTimeKey = "StartTimeDailyTaskForGAEvent";

static void ReportEngagement(const char* action) {
	// Where no start was saved, as during the first day, the present time stands in. The 5th of
	// March 2024 is reported as 5d3m2024y.
	const DateTime start = FromText<DateTime>(PlayerPrefbsHelper::GetString(startTimeKey), TimeManager::Now());
	AnalyticsEventManager::LogEventOf("DailyTask_Engaged", action,
									  fmt::format("{}d{}m{}y", start.Day(), start.Month(), start.Year()));
}

void DailyTaskManager::OnStart() {
	DataManager::Energy().onCurrencySpend.Add(
			this, [this](int amount, Vec3) { UpdateTask(DailyMissionType::UseEnergy, amount); });
	view = GameplayUIManager::GetView<DailyTaskView>();
	// Without a HUD or a view there is no button, and SetBadge then does nothing.
	if (Hud* hud = Hud::Instance(); hud && view) {
		button = hud->Add<HudButton>(Hud::BottomLeft, "dailyTask", 10, "📋");
		button->Object().AddComponent<FirstTimeArrow>("IsDailytaskArrowShown");
		button->onClick.Add(this, [this] {
			view->Show();
			SetBadge(false);
		});
	}
	// The restored all-others task still has the total from its config, so it is counted before
	// anything is drawn.
	CountClaims();
	OnTasksChange();
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &DailyTaskManager::OnBoardReady);
}

std::optional<BaseDailyTasks::Report> DailyTaskManager::ReportOf(const Deed& deed) const {
	switch (deed.kind) {
	case Deed::ItemsMerged:
		// The size of the merge is passed on, so that a task with least 3 can refuse a merge of 2
		// and add 5 for one of 5.
		return Report{DailyMissionType::MergeObject, deed.count};
	case Deed::GoodsBought:
		return Report{DailyMissionType::MarketPurchase, 1};
	case Deed::ObstacleRemoved:
		return Report{DailyMissionType::ChopObstacle, 1};
	case Deed::ChestOpened:
		return Report{DailyMissionType::OpenChest, 1};
	case Deed::IngredientCollected:
		return Report{DailyMissionType::CollectIngredients, 1};
	case Deed::BuilderTaken:
		return Report{DailyMissionType::UseGnoms, 1};
	case Deed::BuilderReturned:
		// Takes back what BuilderTaken counted; a task that is already finished stays finished.
		return Report{DailyMissionType::UseGnoms, -1};
	case Deed::PixieCollected:
		return Report{DailyMissionType::CollextPixie, 1};
	case Deed::CropCleared:
		return Report{DailyMissionType::RemoveObstacle, 1};
	case Deed::OrderPaid:
		return Report{DailyMissionType::CompleteOrder, 1};
	case Deed::MineEmptied:
		return Report{DailyMissionType::UseAnyFactory, 1};
	case Deed::CastleRewardCollected:
		return Report{DailyMissionType::CollectPropertyReward, 1};
	default:
		return {};
	}
}

// ---- The day ----

TimeSpan DailyTaskManager::TimeLeft() const {
	// Never below zero, so WatchTheDay can compare with exactly zero.
	return std::max(TimeSpan{}, dailyTaskServerData.dailyTaskDataConfig.endTime - TimeManager::Now());
}

static DateTime NextMidnight() {
	return TimeManager::Now().Date() + TimeSpan::FromDays(1);
}

void DailyTaskManager::OnBoardReady() {
	// Neither tasks nor bonuses means that no day was ever begun; bonuses without tasks lead to an
	// ordinary new day.
	if (currentTasks.empty() && ProgressRewards().empty())
		StartFirstDay();
	else if (currentTasks.empty())
		StartNewDay();
	WatchTheDay();
}

Routine DailyTaskManager::WatchTheDay() {
	// A reference into the record, so the loop sees the new end that Begin sets, and the cap below
	// changes the record itself.
	DateTime& endTime = dailyTaskServerData.dailyTaskDataConfig.endTime;
	while (true) {
		// The device's clock may have been ahead.
		endTime = std::min(endTime, NextMidnight());
		// However long the player was away, one new day begins: if the end was Tuesday at midnight
		// and it is now Wednesday morning, the next end is Thursday at midnight.
		if (TimeLeft() == TimeSpan{})
			StartNewDay();
		if (view)
			view->SetTimer(TimeLeft());
		co_await Seconds(1);
	}
}

static RewardConfig RewardOf(const std::string& item) {
	const auto place = ResourceManager::Instance()->FindItem(item);
	// An unknown name gives an empty reward.
	return place ? RewardConfig{.itemID = place->id, .level = place->level} : RewardConfig{};
}

void DailyTaskManager::StartFirstDay() {
	const DailyTaskBook& book = DailyTaskBook::Get();
	// Appends, as OnBoardReady calls this only while the list is empty.
	for (const std::string& item : book.firstTimeProgressReward)
		dailyTaskServerData.dailyTaskDataConfig.progressReward.push_back(RewardOf(item));
	Begin(book.firstTimeDailyTask);
}

void DailyTaskManager::StartNewDay() {
	// The order matters. Paying needs the old tasks and the old bonus index, and MoveProgress
	// needs to know whether that bonus was given, so the flag is cleared only after both.
	PayWhatWaits();
	MoveProgress();
	dailyTaskServerData.dailyTaskDataConfig.isGiveTodayReward = false;
	Begin(DrawTasks());
	PlayerPrefbsHelper::SetString(startTimeKey, ToText(TimeManager::Now()));
	ReportEngagement("Start");
}

void DailyTaskManager::Begin(const std::vector<int>& taskIds) {
	currentTasks.clear();
	// Otherwise yesterday's entries would be saved along with the new ones and taken up at the
	// next start.
	dailyTaskServerData.taskData.clear();
	// Ids that the book doesn't have are skipped.
	for (const int id : taskIds)
		if (const auto& tasks = DailyTaskBook::Get().tasks; tasks.contains(id))
			currentTasks.emplace_back(id, tasks.at(id));
	dailyTaskServerData.dailyTaskDataConfig.endTime = NextMidnight();
	CountClaims();
	SaveData();
	OnTasksChange();
	SetBadge(true);
}

// Pools that can't give enough give what they have.
std::vector<int> DailyTaskManager::DrawTasks() {
	const DailyTaskBook& book = DailyTaskBook::Get();
	const auto draw = [&](DailyTaskType pool, int count, const std::vector<int>& without = {}) {
		std::vector<int> open = book.Pool(pool);
		// Locked and excluded tasks go before the draw, so they don't take up places.
		std::erase_if(open, [&](int id) {
			return !book.tasks.at(id).IsUnlockTask() || std::find(without.begin(), without.end(), id) != without.end();
		});
		return Random::PickRandom(open, size_t(std::max(0, count)));
	};
	std::vector<int> drawn = draw(DailyTaskType::GamePlay, book.gamePlayTaskCount);

	std::vector<int>& habits = dailyTaskServerData.dailyTaskDataConfig.lastHabbiteTaskIds;
	// A task of the map game takes the place of a habit: with habbitTaskCount 2, one such task
	// leaves room for one habit, and none leaves room for two.
	std::vector<int> today = draw(DailyTaskType::Meta, 1);
	for (const int id : draw(DailyTaskType::Habbit, book.habbitTaskCount - int(today.size()), habits))
		today.push_back(id);
	// Kept so that the next day doesn't repeat these habits. It may be overwritten only now, since
	// the draw above still excluded those of the day before.
	habits = today;
	drawn.insert(drawn.end(), today.begin(), today.end());

	const std::vector<int> fixed = book.Pool(DailyTaskType::Fix);
	drawn.insert(drawn.end(), fixed.begin(), fixed.end());
	return drawn;
}

// A bonus that wasn't taken waits for the next day.
void DailyTaskManager::MoveProgress() {
	DailyTaskDataConfig& data = dailyTaskServerData.dailyTaskDataConfig;
	if (data.progressReward.empty())
		DrawProgressRewards();
	const int days = int(data.progressReward.size());
	// The index may not fit the list any more, for instance if fewer bonuses could be drawn.
	if (data.currentProgressIndex < 0 || data.currentProgressIndex >= days)
		data.currentProgressIndex = 0;
	if (!data.isGiveTodayReward || days == 0)
		return;
	// With 7 bonuses, index 2 becomes 3, and index 6 goes back to 0, for which a new row is drawn.
	data.currentProgressIndex = (data.currentProgressIndex + 1) % days;
	if (data.currentProgressIndex == 0)
		DrawProgressRewards();
}

// One for each day, no item twice.
void DailyTaskManager::DrawProgressRewards() {
	std::vector<RewardConfig>& rewards = dailyTaskServerData.dailyTaskDataConfig.progressReward;
	rewards.clear();
	// All candidates are asked for, so that the next one can step in when an item is already
	// taken. If none is left, the day adds nothing and the list is shorter than the mapping.
	for (const std::vector<std::string>& candidates : DailyTaskBook::Get().progressRewardMapping)
		for (const std::string& item : Random::PickRandom(candidates, candidates.size())) {
			const RewardConfig reward = RewardOf(item);
			// Only itemID is compared, so another level of the same item counts as a repeat.
			if (std::any_of(rewards.begin(), rewards.end(),
							[&](const RewardConfig& other) { return other.itemID == reward.itemID; }))
				continue;
			rewards.push_back(reward);
			break;
		}
	SaveData();
}

// ---- Claims ----

void DailyTaskManager::CountClaims() {
	const auto claimed = std::count_if(currentTasks.begin(), currentTasks.end(), [](const BaseTask& task) {
		return task.IsClaimReward() && !task.IsCompleteAll();
	});
	for (BaseTask& task : currentTasks)
		if (task.IsCompleteAll()) {
			const bool wasFinished = task.IsFinishTask();
			// The task itself isn't among the others: with 7 tasks and 3 claimed it shows 3 of 6.
			task.CountClaims(int(claimed), int(currentTasks.size()) - 1);
			// Reports only the step to finished, not each later recount.
			if (task.IsFinishTask() && !wasFinished)
				ReportEngagement("Finish");
		}
}

void DailyTaskManager::ClaimTask(BaseTask& task, Vec2 from) {
	if (!task.IsWaitingForClaim())
		return;
	task.GiveReward(from);
	// Claiming the last of the others finishes the all-others task here, before the save, so the
	// record has both.
	CountClaims();
	SaveData();
	SetBadge(false);
}

void DailyTaskManager::PayWhatWaits() {
	// Searches from the start after each claim, because a claim can make the all-others task
	// ready. The loop ends since a claimed task is no longer found.
	const auto next = [this] { return std::ranges::find_if(currentTasks, &BaseTask::IsWaitingForClaim); };
	// There is something to pay if a claim waits, or if all is claimed and only the bonus is left.
	// With no tasks at all it returns here, without the message.
	if (next() == currentTasks.end() && (!IsAllRewardClaim() || IsGiveTodayReward()))
		return;
	// The last one waits for all others to be claimed.
	for (auto task = next(); task != currentTasks.end(); task = next())
		ClaimTask(*task, BoardCamera::Main().canvasSize / 2);
	GiveAllTaskFinishReward();
	ToastMessageView::Tell("Yesterday's tasks have paid what you had left there");
}

void DailyTaskManager::GiveAllTaskFinishReward() {
	DailyTaskDataConfig& data = dailyTaskServerData.dailyTaskDataConfig;
	// The cast also turns a negative index into a huge one, so that it is refused like one past
	// the end.
	if (!IsAllRewardClaim() || data.isGiveTodayReward ||
		size_t(data.currentProgressIndex) >= data.progressReward.size())
		return;
	const RewardConfig& reward = data.progressReward[size_t(data.currentProgressIndex)];
	// Marked and saved before the bubble appears, so a second call gives nothing more.
	data.isGiveTodayReward = true;
	SaveData();
	RewardBubbleHelper::Instance()->AddNewBubble({reward});
	AnalyticsEventManager::LogEventOf("DailyTask_Data", "FinalRewardClaimed",
									  ResourceManager::Instance()->GetReportName(reward.itemID, reward.level));
}

// ---- What the player sees ----

void DailyTaskManager::OnTasksChange() {
	// A closed view isn't redrawn.
	if (view && view->IsActive())
		view->SetTasksView(true);
	SetBadge(false);
}

void DailyTaskManager::SetBadge(bool isNew) {
	if (!button)
		return;
	// This icon says that a finished task waits for its claim. The red one marks a new day, and
	// goes when the button is clicked or a task next changes.
	button->badge->ShowRightNotificationIcon(!IsFinishTaskRewardClaim());
	button->badge->ShowRedNotificationIcon(isNew);
}
