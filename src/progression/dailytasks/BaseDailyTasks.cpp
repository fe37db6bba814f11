/*
 * OnCreate takes up the saved tasks and listens to deeds, currencies and watched ads. What it
 * hears goes through UpdateTask to the current tasks, and only if one of them took it is the
 * record saved and OnTasksChange called. Subclasses decide with ReportOf what a deed means, and
 * with ContinuesTask which saved tasks they go on with.
 */
#include "progression/dailytasks/BaseDailyTasks.h"

#include "board/Deeds.h"
#include "framework/data/DataManager.h"
#include "services/ads/AdManager.h"
#include "services/backend/PlayfabManager.h"

void BaseDailyTasks::OnCreate() {
	Manager::OnCreate();
	FromJson(DataManager::Instance()->GetLocalSavedDailyTaskData(), dailyTaskServerData);
	const auto& known = DailyTaskBook::Get().tasks;
	// Tasks that the book doesn't know or ContinuesTask refuses are left out of currentTasks, but
	// their entries stay in taskData, so SaveData writes them back as they were.
	for (const auto& [id, state] : dailyTaskServerData.taskData)
		if (const auto task = known.find(id); task != known.end() && ContinuesTask(task->second))
			currentTasks.emplace_back(id, task->second, FromText<Json>(state, Json::object()));

	Deeds::onDeed.Add(this, [this](const Deed& deed) {
		if (const auto report = ReportOf(deed))
			UpdateTask(report->type, report->value);
	});
	DataManager::Coin().onCurrencyEarned.Add(
			this, [this](int amount, Vec3) { UpdateTask(DailyMissionType::CollectCoin, amount); });
	DataManager::Coin().onCurrencySpend.Add(
			this, [this](int amount, Vec3) { UpdateTask(DailyMissionType::SpendCoin, amount); });
	DataManager::Gems().onCurrencyEarned.Add(
			this, [this](int amount, Vec3) { UpdateTask(DailyMissionType::CollectGem, amount); });
	DataManager::Gems().onCurrencySpend.Add(
			this, [this](int amount, Vec3) { UpdateTask(DailyMissionType::SpendGem, amount); });
	if (AdManager* ads = AdManager::Instance())
		ads->onAdWatched.Add(this, [this](AdType type) {
			if (type == AdType::RewardedAd)
				UpdateTask(DailyMissionType::AdWatch, 1);
		});
}

void BaseDailyTasks::UpdateTask(DailyMissionType type, int value) {
	if (IsAllRewardClaim())
		return;
	bool hasChanged = false;
	// With |= each task hears the report; a short-circuiting || would skip the rest after the
	// first change.
	for (BaseTask& task : currentTasks)
		hasChanged |= task.UpdateTask(value, type);
	if (!hasChanged)
		return;
	SaveData();
	OnTasksChange();
}

void BaseDailyTasks::SaveData() {
	for (const BaseTask& task : currentTasks)
		dailyTaskServerData.taskData[task.Id()] = JsonText(task.GetTaskSaveData());
	const Json record = ToJson(dailyTaskServerData);
	DataManager::Instance()->SaveDailyTaskToLocalData(record);
	if (PlayfabManager* account = PlayfabManager::Instance())
		account->SaveData("DailyTask", JsonText(record));
}

bool BaseDailyTasks::IsAllRewardClaim() const {
	// all_of is true for an empty list, so without the first test a day not yet begun would count
	// as fully claimed.
	return !currentTasks.empty() && std::all_of(currentTasks.begin(), currentTasks.end(),
												[](const BaseTask& task) { return task.IsClaimReward(); });
}

bool BaseDailyTasks::IsFinishTaskRewardClaim() const {
	return std::none_of(currentTasks.begin(), currentTasks.end(),
						[](const BaseTask& task) { return task.IsWaitingForClaim(); });
}

// Unlike IsAllRewardClaim, this is also true when there are no tasks.
bool BaseDailyTasks::IsAllTaskFinish() const {
	return std::all_of(currentTasks.begin(), currentTasks.end(),
					   [](const BaseTask& task) { return task.IsFinishTask(); });
}
