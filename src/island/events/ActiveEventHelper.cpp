/*
 * Works out which event islands exist now, from islands.json, the remote plan and the event
 * calendar. Events puts these together, with a usable remote plan winning over the calendar, and
 * GetEvent picks the one for a scene. Past, Unpaid and ForgetPast deal with islands that have left
 * but still have saved progress. DataSaveKey ties it all together, since missed events and
 * progress are both looked up by it.
 */
#include "island/events/ActiveEventHelper.h"

#include "engine/store/ContentFile.h"
#include "events/core/EventCalendar.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "island/events/ActiveEventRewardProgressData.h"
#include "services/assets/AddressableManager.h"

// As it is saved.
static constexpr int firstLevel = 10;

// Without a name of its own, scene "Beach" with event id 20310704 gives "Beach-20310704", so
// another id means another record.
std::string ActiveEventRemoteAssetData::DataSaveKey() const {
	return dataSaveKey.empty() ? fmt::format("{}-{}", sceneName, dates.eventID) : dataSaveKey;
}

bool ActiveEventRemoteAssetData::IsCurrent() const {
	// The event must not be among those missed, and the progress saved under its key must fit
	// these dates.
	return std::ranges::count(*ActiveEventHelper::Missed(), DataSaveKey()) == 0 && ActiveEventRewardProgressData::Load(DataSaveKey()).IsAddToCurrentEventData(dates);
}

static const OrderedMap<std::string, ActiveEventRemoteAssetData>& Islands() {
	// Read at the first call and kept, so pointers and references into the list stay valid.
	static const auto islands = ContentFile("islands.json").Read<OrderedMap<std::string, ActiveEventRemoteAssetData>>();
	return islands;
}

// What the live team may plan instead of the calendar: the first entry for the first island, and so on.
struct ActiveEventFireBaseRemoteDataConfig {
	std::string sceneName, dataSaveKey;
	DateTime eventAnnouncementDate, startDate, endDate, dataEraseDate;
};
JSON_FIELDS(ActiveEventFireBaseRemoteDataConfig, sceneName, dataSaveKey, eventAnnouncementDate, startDate, endDate, dataEraseDate)

// All that is saved of the event starts with its name. No other record of the game has a number in its name, such as
// "Summer27": a name without one is kept apart from them by its scene.
static std::string SafeName(const ActiveEventRemoteAssetData& island, const std::string& name) {
	// An empty name stays empty, so that DataSaveKey builds one from scene and id. "Summer" in the
	// scene "Beach" becomes "Beach-Summer", while "Summer27" is left alone.
	const bool isSafe = name.empty() || std::ranges::any_of(name, [](char c) { return c >= '0' && c <= '9'; });
	return isSafe ? name : fmt::format("{}-{}", island.sceneName, name);
}

static void Plan(ActiveEventRemoteAssetData& island, const std::string& name, const ActiveEventFireBaseRemoteDataConfig& plan) {
	const std::vector<std::string> scenes = ActiveEventHelper::SceneNames();
	// A scene that no island has is ignored and the island keeps its own. This comes first because
	// SafeName uses the scene.
	if (std::ranges::count(scenes, plan.sceneName) > 0)
		island.sceneName = plan.sceneName;
	island.dataSaveKey = SafeName(island, plan.dataSaveKey);
	const DateTime start = plan.startDate;
	// The start day doubles as id: 4 July 2031 gives 20310000 + 700 + 4 = 20310704.
	island.dates = {start.Year() * 10000 + start.Month() * 100 + start.Day(), name, plan.eventAnnouncementDate, start, plan.endDate, plan.dataEraseDate};
}

std::vector<std::string> ActiveEventHelper::SceneNames() {
	std::vector<std::string> names;
	for (const auto& [name, island] : Islands())
		names.push_back(island.sceneName);
	return names;
}

std::vector<ActiveEventRemoteAssetData> ActiveEventHelper::Events() {
	std::vector<ActiveEventRemoteAssetData> events;
	const auto plans = FirebaseRemoteConfig::GetRemoteData("ActiveEvent", std::vector<ActiveEventFireBaseRemoteDataConfig>());
	// Plans beyond the number of islands are ignored. One that is skipped still uses up its place,
	// so those after it keep their islands.
	for (size_t i = 0; i < std::min(plans.size(), Islands().size()); ++i) {
		// What can't be read leaves the island to the calendar.
		if (!plans[i].startDate.IsSet() || plans[i].endDate <= plans[i].startDate)
			continue;
		const auto& [name, island] = *(Islands().begin() + long(i));
		// Adds a copy and plans that, so the island read from the file is not changed.
		Plan(events.emplace_back(island), name, plans[i]);
	}
	const auto isPlanned = [&](const EventDates& dates) {
		return std::ranges::any_of(events, [&](const ActiveEventRemoteAssetData& event) { return event.dates.kind == dates.kind; });
	};
	std::vector<EventDates> calendar = EventCalendar::Scheduled("island", "ActiveEventManageConfig", {});
	// An island with a remote plan must not appear a second time with its calendar dates.
	std::erase_if(calendar, isPlanned);
	for (const EventDates& dates : calendar)
		if (const ActiveEventRemoteAssetData* island = Islands().Get(dates.kind))
			events.emplace_back(*island).dates = dates;
	return events;
}

std::optional<ActiveEventRemoteAssetData> ActiveEventHelper::GetEvent(const std::string& sceneName) {
	std::optional<ActiveEventRemoteAssetData> found;
	// Several events may share a scene. The first match is held until a running one takes its
	// place.
	for (ActiveEventRemoteAssetData& event : Events())
		if (event.sceneName == sceneName && (!found || event.dates.IsRunning()))
			found = std::move(event);
	return found;
}

// Under a name of its own, the next visit goes on with the same road.
static std::vector<ActiveEventRemoteAssetData> Past() {
	std::vector<ActiveEventRemoteAssetData> events;
	for (const EventDates& dates : EventCalendar::Past("island"))
		if (const ActiveEventRemoteAssetData* island = Islands().Get(dates.kind); island && island->dataSaveKey.empty())
			events.emplace_back(*island).dates = dates;
	// Without saved progress there is nothing to pay or to clear away.
	std::erase_if(events, [](const ActiveEventRemoteAssetData& event) { return !ActiveEventRewardProgressData::IsSaved(event.DataSaveKey()); });
	return events;
}

std::vector<ActiveEventRemoteAssetData> ActiveEventHelper::Unpaid() {
	std::vector<ActiveEventRemoteAssetData> events = Past();
	std::erase_if(events, [](const ActiveEventRemoteAssetData& event) { return !ActiveEventRewardProgressData::Load(event.DataSaveKey()).IsOwing(); });
	return events;
}

void ActiveEventHelper::ForgetPast() {
	// Past returns its own list, so forgetting a record does not disturb the loop. Progress that
	// still owes something is kept, however old.
	for (const ActiveEventRemoteAssetData& event : Past())
		if (const std::string key = event.DataSaveKey(); event.dates.CanForget() && !ActiveEventRewardProgressData::Load(key).IsOwing())
			ActiveEventRewardProgressData::Forget(key);
}

bool ActiveEventHelper::CanEventStart() {
	// Whoever is on an island has learned enough.
	const bool isThere = GameMode::Current().kind == GameMode::Island;
	// The level counts everywhere: at 9 the answer is no even on an island. Being there stands in
	// for the tutorial alone.
	return DataManager::Level().Value() >= firstLevel && (isThere || GameMode::OfMainBoard().IsTutorialPlayed());
}

bool ActiveEventHelper::IsActiveSceneAvailable(const std::string& sceneName) {
	const std::optional<ActiveEventRemoteAssetData> event = GetEvent(sceneName);
	// The tests go from left to right, so the event is not touched if none was found. The scene
	// must also be among the remote assets.
	return event && !event->dates.IsAnnounced() && event->IsCurrent() &&
		   AddressableManager::Instance()->remoteData.remoteDataMapping.contains(sceneName);
}
