#include "island/IslandKinds.h"

#include "board/travel/TravelDestination.h"
#include "engine/store/KindSettings.h"
#include "island/board/EventAreaUnlocker.h"
#include "island/events/ActiveEventHelper.h"

static TravelDestination::List IslandsOnTheMap() {
	TravelDestination::List places;
	if (!ActiveEventHelper::CanEventStart())
		return places;
	for (const ActiveEventRemoteAssetData& event : ActiveEventHelper::Events())
		if (event.dates.IsRunning() || event.dates.IsAnnounced())
			places.push_back({.sceneName = event.sceneName, .title = event.eventName, .picture = event.popupBackGround, .period = event.dates.Runs()});
	return places;
}

void RegisterIslandKinds() {
	BaseAreaUnlocker::Register("EventAreaUnlocker", [](const Json& settings) {
		return std::make_unique<EventAreaUnlocker>(FromJson<EventAreaUnlocker::Need>(settings));
	});
	KindSettings::Register<EventAreaUnlocker::Need>("EventAreaUnlocker");
	TravelDestination::Register(50, IslandsOnTheMap);
}
