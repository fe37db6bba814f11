#include "island/events/ActiveEventRewardProgressData.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/PlayerPrefbsHelper.h"

static std::string KeyOf(const std::string& eventId) {
	return eventId + "_rewardRoadData";
}

ActiveEventRewardProgressData ActiveEventRewardProgressData::Load(const std::string& eventId) {
	ActiveEventRewardProgressData progress;
	const std::string key = KeyOf(eventId), text = PlayerPrefbsHelper::GetString(key);
	const std::optional<Json> saved = text.empty() ? std::nullopt : ParseJson(text);
	if (!text.empty() && (!saved || !FromJson(*saved, progress))) {
		LogError("{} is damaged. The saved text is kept", key);
		PlayerPrefbsHelper::SetString(key + "_Damaged_" + Clock::Now().ToText(), text);
		progress = {};
	}
	progress.eventId = eventId;
	return progress;
}

void ActiveEventRewardProgressData::Save() const {
	PlayerPrefbsHelper::SetString(KeyOf(eventId), ToText(*this));
}

bool ActiveEventRewardProgressData::IsAddToCurrentEventData(const EventDates& dates) const {
	if (isEventComplete)
		return false;
	if (dates.IsRunning())
		return isFirstTimeStart || dates.IsWorthJoining();
	return dates.IsAnnounced() || dates.IsAnnouncedSoon() || (dates.HasEnded() && isFirstTimeStart && !dates.IsForgotten());
}
