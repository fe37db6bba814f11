#include "island/events/ActiveEventHelper.h"

#include "engine/store/ContentFile.h"
#include "events/core/EventCalendar.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "island/events/ActiveEventRewardProgressData.h"
#include "services/assets/AddressableManager.h"

// As it is saved.
static constexpr int firstLevel = 10;

std::string ActiveEventRemoteAssetData::DataSaveKey() const {
	return fmt::format("{}-{}", sceneName, dates.eventID);
}

bool ActiveEventRemoteAssetData::IsCurrent() const {
	return std::ranges::count(*ActiveEventHelper::Missed(), DataSaveKey()) == 0 && ActiveEventRewardProgressData::Load(DataSaveKey()).IsAddToCurrentEventData(dates);
}

static const std::map<std::string, ActiveEventRemoteAssetData>& Islands() {
	static const auto islands = ContentFile("islands.json").Read<std::map<std::string, ActiveEventRemoteAssetData>>();
	return islands;
}

std::vector<std::string> ActiveEventHelper::SceneNames() {
	std::vector<std::string> names;
	for (const auto& [name, island] : Islands())
		names.push_back(island.sceneName);
	return names;
}

std::vector<ActiveEventRemoteAssetData> ActiveEventHelper::Events() {
	std::vector<ActiveEventRemoteAssetData> events;
	for (const EventDates& dates : EventCalendar::Scheduled("island", "ActiveEventManageConfig", "ActiveEvent"))
		if (const auto island = Islands().find(dates.kind); island != Islands().end())
			events.emplace_back(island->second).dates = dates;
	return events;
}

std::optional<ActiveEventRemoteAssetData> ActiveEventHelper::GetEvent(const std::string& sceneName) {
	std::optional<ActiveEventRemoteAssetData> found;
	for (ActiveEventRemoteAssetData& event : Events())
		if (event.sceneName == sceneName && (!found || event.dates.IsRunning()))
			found = std::move(event);
	return found;
}

bool ActiveEventHelper::CanEventStart() {
	return DataManager::Level().Value() >= firstLevel && GameMode::OfMainBoard().IsTutorialPlayed();
}

bool ActiveEventHelper::IsActiveSceneAvailable(const std::string& sceneName) {
	const std::optional<ActiveEventRemoteAssetData> event = GetEvent(sceneName);
	return event && !event->dates.IsAnnounced() && event->IsCurrent() &&
		   AddressableManager::Instance()->remoteData.remoteDataMapping.contains(sceneName);
}
