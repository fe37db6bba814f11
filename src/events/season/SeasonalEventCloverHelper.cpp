#include "events/season/SeasonalEventCloverHelper.h"

#include "events/core/BoardPickup.h"
#include "events/season/SeasonalEventCell.h"
#include "framework/GameMode.h"
#include "framework/views/ToastMessageView.h"

void SeasonalEventCloverHelper::OnCreate() {
	Manager::OnCreate();
	for (const SeasonalEventClover& clover : *saved)
		Put(clover.Position, clover.Points);
}

void SeasonalEventCloverHelper::Put(Vec3 position, int points) {
	BoardPickup* pickup = BoardPickup::Put(Object(), "lucky clover", position);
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
	if (GameMode::Current().InMainTutorial())
		return ToastMessageView::Tell("Please complete Tutorial first");
	const int points = tapped->points;
	clovers.erase(tapped);
	Save();
	SeasonalEventCell::HealAll(points, pickup->Object().WorldPosition());
	pickup->Object().Destroy();
}

void SeasonalEventCloverHelper::Save() {
	saved.Change([this](auto& all) {
		all.clear();
		for (const Clover& clover : clovers)
			all.push_back({clover.pickup->Object().position, clover.points});
	});
}
