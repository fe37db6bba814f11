// A reward road and how far the player is on it, as it is saved. A stage is complete when the points have reached its
// starPoint, and then its rewards can be claimed, each once. Records of events derive from it and add their own:
//
//	struct EventRewardProgressData : RoadProgress { int eventId = 0; };
//	JSON_FIELDS(EventRewardProgressData, eventId, ROAD_PROGRESS_FIELDS)
//
//	if (progress.CanClaimNormal(stage)) ...
//	for (const RewardConfig& reward : progress.ClaimAll()) ...
#pragma once

#include "events/core/EventReward.h"

struct EventRewardConfig {
	// From 1 on.
	int index = 1;
	// All points from the beginning of the road.
	int starPoint = 0;
	// What the whole stage costs for whoever just missed it when the event ends.
	int rewardBuyPriceInGem = 0;
	// Paid at once when the stage is completed.
	int rewardEnergyCount = 0, rewardGemCountCount = 0;
	int x = 100, y = 100;
	RewardConfig normalRewardData;
	int normalRewardsize = 0;
	// Only for whoever holds the event's pass.
	RewardConfig ticketRewardData{};
	int ticketRewardsize = 0;
};
JSON_FIELDS(EventRewardConfig, index, starPoint, rewardBuyPriceInGem, rewardEnergyCount, rewardGemCountCount, x, y, normalRewardData,
			normalRewardsize, ticketRewardData, ticketRewardsize)

using RewardStages = std::vector<EventRewardConfig>;

// A stage as content describes it; the points are those of this stage alone.
struct StageContent {
	int points = 0, energy = 0, gems = 0, price = 0;
	std::string normal, ticket;
	RewardVariants normalVariants, ticketVariants;

	// A road for this player, its rewards drawn for good.
	static RewardStages MakeRoad(const std::vector<StageContent>& stages);
	static void Check(ContentFile& file, const std::string& place, const std::vector<StageContent>& stages);
};
JSON_FIELDS(StageContent, points, energy, gems, price, normal, ticket, normalVariants, ticketVariants)

struct RoadProgress {
	bool isTicketBuy = false;
	int curruntPoint = 0, curruntIndex = 1;
	// Of the stages whose rewards were claimed.
	std::vector<int> normalClaimIndex, ticketClaimIndex;
	bool isFirstTimeSetRewardRoad = false, isFirstTimeStart = false;
	// All was paid, and the event is gone for this player.
	bool isEventOver = false;
	// The player could have looked at it after its end.
	bool wasEndShown = false;
	RewardStages eventRewardConfigs;

	// ---- Stages ----

	// That is being worked on; the last one when the road is complete. None on an empty road.
	const EventRewardConfig* CurrentStage() const;
	int GetCurrentIndex() const { return CurrentStage() ? CurrentStage()->index : 1; }
	bool IsReachMaxLevel() const;
	bool IsReached(const EventRewardConfig& stage) const { return curruntPoint >= stage.starPoint; }
	// Where the current stage begins; its length; and what the player has of it.
	int StageStart() const;
	int StageLength() const { return CurrentStage() ? CurrentStage()->starPoint - StageStart() : 0; }
	int PointsInStage(int points) const { return std::clamp(points - StageStart(), 0, StageLength()); }
	// Over the whole road, in stages: 2.5 is in the middle of the third one.
	float Position(int points) const;

	// Its time was over, if the clock was right. Otherwise it was completed before.
	bool IsOverByClock() const { return isEventOver && wasEndShown; }

	void AddEventPoints(int points);
	// What was earned and paid stays known. If the event goes on after all, it gets a new road.
	void ForgetRoad() {
		eventRewardConfigs.clear();
		isFirstTimeSetRewardRoad = false;
	}

	// ---- Rewards ----

	bool CanClaimNormal(const EventRewardConfig& stage) const;
	bool CanClaimTicket(const EventRewardConfig& stage) const;
	bool IsRewardRemainClaim() const;
	// Marks all that can be claimed, and answers it. The caller pays and saves it in the same frame.
	std::vector<RewardConfig> ClaimAll();
};
#define ROAD_PROGRESS_FIELDS                                                                                           \
	isTicketBuy, curruntPoint, curruntIndex, normalClaimIndex, ticketClaimIndex, isFirstTimeSetRewardRoad, isFirstTimeStart, \
			isEventOver, wasEndShown, eventRewardConfigs
