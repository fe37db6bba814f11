/*
 * Works out which season runs and publishes it in the static fields of Season. Update is the
 * centre: it asks Scheduled for the valid dates, sets the item ids, records that the player was
 * there, calls Season::Set and starts a routine that calls it again. It also runs at creation,
 * when the level changes and when a pass is saved. Find lets saved dates win over the calendar's,
 * and Scheduled builds on it.
 */
#include "events/season/SeasonalEventManager.h"

#include "events/core/EventCalendar.h"
#include "events/season/SeasonalEventData.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/Season.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"

void SeasonalEventManager::OnCreate() {
	Manager::OnCreate();
	DataManager::Level().onCurrencyChange.Add(this, [this](int) { Update(); });
	Update();
}

// A season without a record, or whose saved end agrees with the calendar, gets the calendar's
// dates. Otherwise the saved end counts.
EventDates SeasonalEventManager::Find(int eventID) const {
	const SeasonalEventSaveDataConfig* season = saved->Get(std::to_string(eventID));
	EventDates dates = EventCalendar::Find("season", eventID);
	if (!season || season->endDate == dates.endDate)
		return dates;
	// Its dates weren't saved yet when seasons lasted five weeks.
	if (!season->endDate.IsSet()) {
		const EventDates older = EventCalendar::Find("season of five weeks", eventID);
		return older.kind.empty() ? dates : older;
	}
	// The id is read as year, month and day: 20310405 gives 2031, 4 and 5. That restores the
	// start, which the record doesn't hold.
	const DateTime start(eventID / 10000, eventID / 100 % 100, eventID % 100);
	return {eventID, season->kind, start, start, season->endDate, season->endDate + TimeSpan::FromDays(20)};
}

std::vector<EventDates> SeasonalEventManager::Scheduled() const {
	if (!FirebaseRemoteConfig::IsFeatureEnable("SeasonalEventEnable"))
		return {};
	std::vector<EventDates> seasons = EventCalendar::Scheduled("season", "", "SeasonalEvent");
	// The live team's word counts more than what was begun.
	if (std::ranges::all_of(seasons, [](const EventDates& dates) { return EventCalendar::Find("season", dates.eventID).endDate == dates.endDate; })) {
		for (EventDates& dates : seasons)
			dates = Find(dates.eventID);
		for (const auto& [id, season] : *saved)
			if (const EventDates begun = Find(int(IntegerFromText(id).value_or(0))); begun.IsRunning()) {
				// Drops what overlaps the begun season, itself included, so that the next line
				// doesn't double it. If it runs from day 1 to day 28, one from day 20 to 47 goes,
				// and one that starts on day 28 stays.
				std::erase_if(seasons, [&](const EventDates& other) { return other.endDate > begun.startDate && other.startDate < begun.endDate; });
				seasons.push_back(begun);
				break;
			}
	}
	std::erase_if(seasons, [](const EventDates& dates) {
		const SeasonalEventData* season = SeasonalEventData::All().Get(dates.kind);
		return !season || DataManager::Level().Value() < season->unlockLevel;
	});
	// There is one at a time.
	std::ranges::stable_sort(seasons, {}, &EventDates::startDate);
	bool isAnyOn = false;
	// Exchange is reached only for running seasons and gives false the first time, so after the
	// sorting the one that started first stays.
	std::erase_if(seasons, [&](const EventDates& dates) { return dates.IsRunning() && std::exchange(isAnyOn, true); });
	return seasons;
}

bool SeasonalEventManager::IsPassHeld(int eventID) const {
	const SeasonalEventSaveDataConfig* season = saved->Get(std::to_string(eventID));
	return season && season->isPassBuy;
}

void SeasonalEventManager::SavePass(int eventID) {
	const EventDates dates = Find(eventID);
	saved.Change([&](auto& seasons) {
		SeasonalEventSaveDataConfig& season = seasons[std::to_string(eventID)];
		season.isPassBuy = true;
		season.kind = dates.kind;
		season.endDate = dates.endDate;
	});
	Update();
}

bool SeasonalEventManager::IsPieceFound(int eventID, int level) const {
	const SeasonalEventSaveDataConfig* season = saved->Get(std::to_string(eventID));
	return season && std::ranges::count(season->foundPieces, level) > 0;
}

// May create a record without an end date, which Update fills in while the season runs. A level
// saved twice does no harm, as IsPieceFound only asks for more than none.
void SeasonalEventManager::SavePiece(int eventID, int level) {
	saved.Change([=](auto& seasons) { seasons[std::to_string(eventID)].foundPieces.push_back(level); });
}

void SeasonalEventManager::Update() {
	const std::vector<EventDates> seasons = Scheduled();
	const auto running = std::ranges::find_if(seasons, &EventDates::IsRunning);
	const bool isActive = running != seasons.end();
	bool isPassHeld = false;
	// Reset first, so that no piece takes itself for one of a running season after the end. The
	// new ids are in place before Season::Set is called.
	Season::itemId = Season::chestId = Season::freeChestId = -1;
	if (isActive) {
		const SeasonalEventData& season = SeasonalEventData::Of(running->kind);
		Season::itemId = season.ItemId();
		Season::chestId = season.ChestId();
		Season::freeChestId = season.FreeChestId();
		// From now on it is known that the player was there.
		const std::string id = std::to_string(running->eventID);
		if (const SeasonalEventSaveDataConfig* known = saved->Get(id); !known || !known->endDate.IsSet())
			saved.Change([&](auto& seasons) {
				seasons[id].kind = running->kind;
				seasons[id].endDate = running->endDate;
			});
		isPassHeld = IsPassHeld(running->eventID);
	}
	Season::Set(isActive, isPassHeld, isActive ? running->eventID : 0);
	change.Stop();
	const DateTime now = TimeManager::Now(), soon = now + TimeSpan::FromMinutes(1);
	// Looks again after a minute at the latest, or sooner if the season ends before that.
	change = UpdateOutside({now, isActive ? std::min(running->endDate, soon) : soon});
}

// The period is taken by value, as the routine outlives the call that started it.
Routine SeasonalEventManager::UpdateOutside(Period period) {
	co_await Until([&period] { return !period.IsRunning(); });
	Update();
}
