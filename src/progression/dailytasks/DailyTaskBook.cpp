/*
 * Reads the content of the daily tasks, checks the ids and item names in it, and tells which tasks
 * belong to a pool and whether one is unlocked.
 */
#include "progression/dailytasks/DailyTaskBook.h"

#include "board/FindAction.h"
#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "progression/FeatureCheck.h"

bool DailyTaskConfig::IsUnlockTask() const {
	if (!FeatureCheck::IsThere(needs))
		return false;
	// Without a named item the feature alone decides; a name that FindItem doesn't know keeps the
	// task locked.
	const auto item = ResourceManager::Instance()->FindItem(discovered);
	return discovered.empty() ||
		   (item && GameMode::Current().record->discovery.IsItemDiscovered(item->id, item->level));
}

const DailyTaskBook& DailyTaskBook::Get() {
	// Read and checked once, at the first call. The checks ask ResourceManager, so it has to be
	// there by then.
	static const DailyTaskBook book = [] {
		ContentFile file("daily-tasks.json");
		auto read = file.Read<DailyTaskBook>();
		for (const int id : read.firstTimeDailyTask)
			file.Expect(read.tasks.contains(id), "firstTimeDailyTask", fmt::format("numbers of tasks, not {}", id));
		for (const auto& [id, task] : read.tasks)
			FindAction::Check(file, task.findActions, fmt::format("tasks.{}.findActions", id));
		const auto expectItems = [&](const std::string& place, const std::vector<std::string>& items) {
			for (const std::string& item : items)
				file.Expect(ResourceManager::Instance()->FindItem(item).has_value(), place,
							"names and levels of chains, not " + item);
		};
		expectItems("firstTimeProgressReward", read.firstTimeProgressReward);
		for (const auto& day : read.progressRewardMapping)
			expectItems("progressRewardMapping", day);
		return read;
	}();
	return book;
}

// Ascending by id, as the map is ordered. Locked tasks are included; DrawTasks sorts them out of
// the pools it draws from.
std::vector<int> DailyTaskBook::Pool(DailyTaskType pool) const {
	std::vector<int> ids;
	for (const auto& [id, task] : tasks)
		if (task.pool == pool)
			ids.push_back(id);
	return ids;
}
