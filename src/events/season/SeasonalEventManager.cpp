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

std::vector<EventDates> SeasonalEventManager::Scheduled() const {
	if (!FirebaseRemoteConfig::IsFeatureEnable("SeasonalEventEnable"))
		return {};
	std::vector<EventDates> seasons = EventCalendar::Scheduled("season", "", "SeasonalEvent");
	std::erase_if(seasons, [](const EventDates& dates) {
		const SeasonalEventData* season = SeasonalEventData::All().Get(dates.kind);
		return !season || DataManager::Level().Value() < season->unlockLevel;
	});
	return seasons;
}

bool SeasonalEventManager::IsPassHeld(int eventID) const {
	const SeasonalEventSaveDataConfig* season = saved->Get(std::to_string(eventID));
	return season && season->isPassBuy;
}

void SeasonalEventManager::SavePass(int eventID) {
	saved.Change([=](auto& seasons) { seasons[std::to_string(eventID)].isPassBuy = true; });
	Update();
}

bool SeasonalEventManager::IsPieceFound(int eventID, int level) const {
	const SeasonalEventSaveDataConfig* season = saved->Get(std::to_string(eventID));
	return season && std::ranges::count(season->foundPieces, level) > 0;
}

void SeasonalEventManager::SavePiece(int eventID, int level) {
	saved.Change([=](auto& seasons) { seasons[std::to_string(eventID)].foundPieces.push_back(level); });
}

void SeasonalEventManager::Update() {
	const std::vector<EventDates> seasons = Scheduled();
	const auto running = std::ranges::find_if(seasons, &EventDates::IsRunning);
	const bool isActive = running != seasons.end();
	bool isPassHeld = false;
	Season::itemId = Season::chestId = Season::freeChestId = -1;
	if (isActive) {
		const SeasonalEventData& season = SeasonalEventData::Of(running->kind);
		Season::itemId = season.ItemId();
		Season::chestId = season.ChestId();
		Season::freeChestId = season.FreeChestId();
		// From now on it is known that the player was there.
		if (const std::string id = std::to_string(running->eventID); !saved->Get(id))
			saved.Change([&](auto& seasons) { seasons[id] = {}; });
		isPassHeld = IsPassHeld(running->eventID);
	}
	Season::Set(isActive, isPassHeld, isActive ? running->eventID : 0);
	change.Stop();
	change = Period::At(*this, isActive ? running->endDate : TimeManager::Now() + TimeSpan::FromMinutes(1), [this] { Update(); });
}
