#include "events/season/SeasonalEventHelper.h"

#include "events/core/EventCalendar.h"
#include "events/season/SeasonGarland.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalEventData.h"
#include "events/season/SeasonalEventManager.h"
#include "framework/Hud.h"
#include "framework/Season.h"
#include "framework/data/DataManager.h"

// Whose road has opened by itself since the game was started.
static std::set<int> shownRoads;
static const RunEnd clearShownRoads{[] { shownRoads.clear(); }};

void SeasonalEventHelper::Init() {
	AddSeasons();
	// The player grows into seasons while playing.
	Season::onChange.Add(this, [this](bool isActive, bool) {
		if (isActive)
			AddSeasons();
	});
	if (Season::isActive)
		SeasonalEventCell::ShowNextBar();
	if (Hud* hud = Hud::Instance())
		Ui(*hud).Add<SeasonGarland>("Garland").Fill().With([](Ui garland) { garland.Object().SetSiblingIndex(0); });
}

void SeasonalEventHelper::AddSeasons() {
	const SeasonalEventManager* manager = SeasonalEventManager::Instance();
	if (!manager)
		return;
	std::vector<EventDates> all = manager->Scheduled();
	const auto isKnown = [&](int id) { return std::ranges::count(all, id, &EventDates::eventID) > 0; };
	for (const std::string& id : DataManager::Instance()->GetSeasonalEventItemIds())
		if (const auto number = IntegerFromText(id); number && !isKnown(int(*number)))
			all.push_back(EventCalendar::Find("season", int(*number)));
	std::ranges::sort(all, {}, &EventDates::startDate);
	for (const EventDates& dates : all)
		if (!GetEvent(dates.eventID))
			AddSeason(dates);
	RoadEvent::DeliverPasses(seasons, this);
}

void SeasonalEventHelper::AddSeason(const EventDates& dates) {
	const SeasonalEvent::Record record = SeasonalEvent::RecordOf(dates);
	if (dates.HasEnded() && !record->IsOwing())
		return;
	auto* season = Object().AddChild(std::to_string(dates.eventID))->AddComponent<SeasonalEvent>(SeasonalEventData::Of(dates.kind), dates, record);
	seasons.push_back(season);
	season->Begin();
	if (season->IsRunning() && season->HasReward() && shownRoads.insert(dates.eventID).second)
		season->OpenRoad();
}

SeasonalEvent* SeasonalEventHelper::GetEvent(int eventID) const {
	const auto found = std::ranges::find_if(seasons, [=](const SeasonalEvent* season) { return season->dates.eventID == eventID; });
	return found == seasons.end() ? nullptr : *found;
}

SeasonalEvent* SeasonalEventHelper::GetActiveSeaSonalEvent() const {
	const auto found = std::ranges::find_if(seasons, &SeasonalEvent::IsRunning);
	return found == seasons.end() ? nullptr : *found;
}
