/*
 * Turns merges and feedings into progress for the map game's missions; other deeds report nothing.
 */
#include "progression/dailytasks/MetaDailyTaskManager.h"

#include "board/Deeds.h"

std::optional<BaseDailyTasks::Report> MetaDailyTaskManager::ReportOf(const Deed& deed) const {
	// One deed can stand for several merges.
	if (deed.kind == Deed::ItemsMerged)
		return Report{DailyMissionType::MetaItemMerge, deed.count};
	if (deed.kind == Deed::AnimalFed)
		return Report{DailyMissionType::MetaAnimalFeed, 1};
	return {};
}
