// A season on the main board. Each piece of its chain that the player finds for the first time pays something at once, and
// opens a stage of the road as soon as all below it were found. Beside the stages, the road holds a free chest, and a reward
// for each day that only the pass opens. The pass ends with its season.
#pragma once

#include "events/core/RoadEvent.h"
#include "framework/data/Saved.h"

class BaseItem;
struct SeasonalEventData;

// A player who is at home in the map game finds some of its things on the road.
enum class RewardRoadType { WithNone, WithSeasonal, WithMeta, WithSeasonalAndMeta };

struct SeasonalEventRewardProgressData : RoadProgress {
	std::string eventId;
	bool isFreeChestClaim = false;
	// When the daily reward comes back. Not set before it was claimed once.
	DateTime nextFreeChest;
	// For whom the road was made.
	RewardRoadType rewardRoadType = RewardRoadType::WithNone;
	// The level of each piece that stood on the board when the player last saw it, also from an earlier year.
	std::vector<int> oldPieces;

	// When the season is over, something may be left to pay.
	bool IsOwing() const { return !isEventOver && (isTicketBuy || curruntPoint > 0); }
};
JSON_FIELDS(SeasonalEventRewardProgressData, eventId, ROAD_PROGRESS_FIELDS, isFreeChestClaim, nextFreeChest, rewardRoadType, oldPieces)

class SeasonalEvent : public RoadEvent {
public:
	using Record = Saved<SeasonalEventRewardProgressData>;
	// As it was saved, with the pass that the player's account knows of.
	static Record RecordOf(const EventDates& dates);
	// Nothing is left of it, or can go now.
	static bool IsForgotten(const EventDates& dates);

	SeasonalEvent(const SeasonalEventData& data, const EventDates& dates, const Record& record);

	const SeasonalEventData& data;

	bool IsDone() const override { return dates.HasEnded(); }
	bool HasReward() const override;
	bool IsFreeChestClaimed() const { return record->isFreeChestClaim; }
	// How many of the daily reward wait, or would wait with a pass.
	int GetPremiumDailyFreeRewardCount() const;
	DateTime NextFreeChest() const { return record->nextFreeChest; }

protected:
	void Save(const RoadProgress& progress) override;
	RewardRoadView* View() const override;
	std::string ReportName() const override { return "SeasonalEvent"; }
	// Its pass is sold in the store only.
	const char* PassFlag() const override { return "SeasonalEventEnable"; }
	void OnBegin() override;
	void OnOver() override;
	void ShowPass() override;
	// All that it opens can be taken there.
	void OnPass() override { OpenRoad(); }
	// All pieces of the season.
	std::pair<int, int> ShownOf(int points) const override { return {points, int(Progress().eventRewardConfigs.size())}; }
	// Each piece was celebrated when it was found.
	void Celebrate(const EventRewardConfig&) override {}
	std::vector<RewardConfig> Claim(RoadProgress& road) override;

private:
	void OnNewPeaceDiscover(int itemId, int level, Vec3 position);
	Routine OpenByItself();
	void FindFinishedPieces();
	void RememberPieces();
	std::vector<const BaseItem*> PiecesOnBoard() const;
	void CountPieces(Vec3 position);
	DateTime NextReset() const;

	Record record;
	bool isNew;
};
