// How far the player is on an island's reward road. It lies apart from the island's own record, so that the main board can show
// and pay the road too.
#pragma once

#include "events/core/EventDates.h"
#include "events/core/RoadProgress.h"

struct ActiveEventRewardProgressData : RoadProgress {
	// See ActiveEventRemoteAssetData::DataSaveKey.
	std::string eventId;
	// The last minutes on the island have begun, or all was paid at home: it is over for good.
	bool isEventComplete = false;
	// All quests are done, and their gift wasn't taken yet. Home needs to know; and the island, that it was given there.
	bool hasQuestGift = false, isQuestGiftPaid = false;

	// A new one if nothing was saved. What can't be read is kept beside it.
	static ActiveEventRewardProgressData Load(const std::string& eventId);
	void Save() const;
	static bool IsSaved(const std::string& eventId);
	static void Forget(const std::string& eventId);

	// The island may be visited or seen coming. Whoever has completed a stage may come back after the end, to settle the road,
	// until the event is forgotten or was settled at home.
	bool IsAddToCurrentEventData(const EventDates& dates) const;
	// Something was won there that home has to pay.
	bool IsOwing() const { return !isEventOver && (IsRewardRemainClaim() || hasQuestGift); }
};
JSON_FIELDS(ActiveEventRewardProgressData, eventId, ROAD_PROGRESS_FIELDS, isEventComplete, hasQuestGift, isQuestGiftPaid)
