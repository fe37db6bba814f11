// The seasons as content/events/season.json describes them, by the names under which the calendar plans them.
#pragma once

#include "board/items/UnlockRewards.h"
#include "events/core/RoadEvent.h"

struct SeasonalEventData : RoadEventContent {
	static const OrderedMap<std::string, SeasonalEventData>& All();
	// The first one for a kind that is gone: what was won in it is still paid.
	static const SeasonalEventData& Of(const std::string& kind);

	// Names of chains: the pieces, each of which opens a stage of the road, the chests, and those that are given.
	std::string eventItem, eventChest, eventFreeChest;
	// The stored level of the player from which on there are seasons.
	int unlockLevel = 9;
	// With the first claim.
	std::string firstFreeReward;
	int freeRewardSize = 1;
	// Each day from that hour on, for whoever holds the pass. At the first time there are so many more.
	std::string dailyPremiumFreeReward;
	int defaultPremiumItemCount = 0, resetTime = 10;
	// For finding each level of the pieces.
	std::vector<UnlockRewardsConfig> seasonalEventPeaceUnlockData;
	// How the main screen is dressed up: one of the skies in content/grounds.json, what hangs there, and the colours of the string
	// and of the light.
	std::string sky;
	std::vector<std::string> garland;
	std::string stringColor, lightColor;

	int ItemId() const { return ChainId(eventItem); }
	int ChestId() const { return ChainId(eventChest); }
	int FreeChestId() const { return ChainId(eventFreeChest); }
	// Nothing for a level that the list doesn't have.
	UnlockRewardsConfig GetUnlockRewardConfig(int level) const;

private:
	static int ChainId(const std::string& name);
};
JSON_FIELDS(SeasonalEventData, ROAD_CONTENT_FIELDS, eventItem, eventChest,
			eventFreeChest, unlockLevel, firstFreeReward, freeRewardSize, dailyPremiumFreeReward, defaultPremiumItemCount, resetTime,
			seasonalEventPeaceUnlockData, sky, garland, stringColor, lightColor)
