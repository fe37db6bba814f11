// A reward rule that gives something only while its boost runs, and as often as the boost says: keys from cleared
// fields.
#pragma once

#include "board/items/ItemReward.h"
#include "engine/core/Random.h"
#include "framework/Boosts.h"

class HarvestBoostReward : public ItemReward {
public:
	explicit HarvestBoostReward(const Json& settings) : ItemReward(RewardType::HARVESTBOOST, settings) {}

	Records GetReward() const override {
		return Random::Chance(float(Boosts::Worth(Boosts::HarvestBoost))) ? ItemReward::GetReward() : Records();
	}
	RewardProbabilityConfig GetRewardProbabilityConfig() const override {
		RewardProbabilityConfig table = ItemReward::GetRewardProbabilityConfig();
		for (auto& entry : table.rewardWithProbabilities)
			entry.probablityInPercentage *= float(Boosts::Worth(Boosts::HarvestBoost)) / 100;
		return table;
	}
};
