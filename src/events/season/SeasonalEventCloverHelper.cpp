/*
 * Puts clovers on the board and spends them on the misty cells when tapped. The list of live
 * pickups leads; Save rebuilds the stored one from it whenever a clover is added, moved or tapped
 * away.
 */
#include "events/season/SeasonalEventCloverHelper.h"

#include "board/cells/AreaManager.h"
#include "board/items/BaseItem.h"
#include "events/core/BoardPickup.h"
#include "events/season/SeasonalEventCell.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/views/ToastMessageView.h"
#include "services/analytics/AnalyticsEventManager.h"

void SeasonalEventCloverHelper::OnCreate() {
	Manager::OnCreate();
	// Put leaves saving to its callers, since Save clears the list that this loop walks.
	for (const SeasonalEventClover& clover : *saved)
		Put(clover.Position, clover.Points);
}

// A clover of 10 points is drawn at 1.25 times its size, one of 20 or more at 1.5.
void SeasonalEventCloverHelper::Put(Vec3 position, int points) {
	// The more it can do, the larger it is.
	const float scale = 1 + 0.5f * std::min(float(points) / 20, 1.f);
	BoardPickup* pickup = BoardPickup::Put(Object(), "lucky clover", position, scale);
	pickup->onMoved.Add(this, &SeasonalEventCloverHelper::Save);
	pickup->onTap.Add(this, [this, pickup] { OnTap(pickup); });
	clovers.push_back({points, pickup});
}

void SeasonalEventCloverHelper::AddNewKeyObject(Vec3 position, int points) {
	Put(position, points);
	Save();
}

void SeasonalEventCloverHelper::OnTap(BoardPickup* pickup) {
	const auto tapped = std::ranges::find_if(clovers, [=](const Clover& clover) { return clover.pickup == pickup; });
	if (tapped == clovers.end())
		return;
	// Asked before anything is removed, so the clover stays for later.
	if (GameMode::Current().InMainTutorial())
		return ToastMessageView::Tell("Please complete Tutorial first");
	// Erasing makes the iterator invalid, so the points are copied first. Saving before the
	// healing keeps a clover from being spent again at the next start.
	const int points = tapped->points;
	clovers.erase(tapped);
	Save();
	const Vec3 place = pickup->Object().WorldPosition();
	pickup->Object().Destroy();
	// Points left over after some were spent are gone with the clover.
	if (SeasonalEventCell::HealAll(points, place))
		return;
	ToastMessageView::Tell("There is no mist left. Well done!");
	const BaseCell* cell = AreaManager::Instance()->CellAt(place);
	const int itemLevel = cell && cell->HasItem() ? cell->Item()->Level() : 0, level = DataManager::Level().Value();
	AnalyticsEventManager::LogEvent("MagicClover_FalseTap", {{fmt::format("XpLevel_{}", itemLevel), std::to_string(level)}},
									fmt::format("ItemLevel_{}:XpLevel_{}", itemLevel, level));
}

void SeasonalEventCloverHelper::Save() {
	saved.Change([this](auto& all) {
		all.clear();
		for (const Clover& clover : clovers)
			all.push_back({clover.pickup->Object().position, clover.points});
	});
}
