/*
 * Loads, saves and deletes the record of an island's reward road under a key made from the event's
 * id, and decides whether the island is still there for the player.
 */
#include "island/events/ActiveEventRewardProgressData.h"

#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/SavedRecord.h"

static std::string KeyOf(const std::string& eventId) {
	return eventId + "_rewardRoadData";
}

ActiveEventRewardProgressData ActiveEventRewardProgressData::Load(const std::string& eventId) {
	auto progress = ReadRecord<ActiveEventRewardProgressData>(KeyOf(eventId));
	// Set after reading, since a new record has no id yet, and Save makes its key from it.
	progress.eventId = eventId;
	return progress;
}

void ActiveEventRewardProgressData::Save() const {
	PlayerPrefbsHelper::SetString(KeyOf(eventId), ToText(*this));
}

bool ActiveEventRewardProgressData::IsSaved(const std::string& eventId) {
	return PlayerPrefbsHelper::HasKey(KeyOf(eventId));
}

void ActiveEventRewardProgressData::Forget(const std::string& eventId) {
	PlayerPrefbsHelper::DeleteKey(KeyOf(eventId));
}

bool ActiveEventRewardProgressData::IsAddToCurrentEventData(const EventDates& dates) const {
	// A completed event stays over, with one exception: if it was the clock that ended it and the
	// dates say that it is running, it counts as open again.
	const bool isOver = isEventComplete && !(dates.IsRunning() && IsOverByClock());
	return !isOver && dates.IsThereFor(isFirstTimeSetRewardRoad, isFirstTimeStart && !dates.IsForgotten());
}
