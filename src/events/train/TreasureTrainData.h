// The trains of content/events/train.json, by the kind of points event with which they come. Each wagon has a gift, and
// the way to get it: for nothing, for an ad, or from the store.
//
//	{"claim": "Ad", "rewards": ["100 coins", "2 Eggs 3"], "rewardData": "chest 1"}
#pragma once

#include "events/core/EventReward.h"

enum class TrainClaim { Free, Ad, Store };
ENUM_NAMES(TrainClaim, Free, Ad, Store)

struct TreasureTrainBoxConfig {
	TrainClaim claim{};
	// Of the store.
	std::string iapId;
	std::vector<std::string> rewards;
	// Beside them, what is drawn from that reward table.
	std::string rewardData;

	// Once for each wagon; what was drawn is shown and given.
	std::vector<RewardConfig> Draw() const;
	// As it stands on the button.
	std::string GetButtonText() const;
};
JSON_FIELDS(TreasureTrainBoxConfig, claim, iapId, rewards, rewardData)

using TreasureTrain = std::vector<TreasureTrainBoxConfig>;

struct TreasureTrainData {
	// In the order of content, by which saved games know them.
	static const OrderedMap<std::string, TreasureTrain>& All();
	// Of that kind of event; the first one if it has none of its own.
	static int IdOf(const std::string& kind);
};
