// One rule of a reward table: it decides by itself what it gives. Content names the kinds; each floor brings its own, most
// of them an ItemReward with another idea of what is due now.
//
//	BaseItemReward::Register("CropDropItemReward", [](const Json& settings) { ... });
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/store/KindOf.h"

enum class RewardType {
	FIX, RANDOM, UNLOCKITEM, CHARACTERITEM, EXTRAITEM, DECORATIONITEM, INGREDIENT, HARVESTBOOST,
	FIXDROPRANDOMREWARDFORSOURCES
};

// What a rule may give and how likely, for the information about a chest.
struct RewardProbabilityConfig {
	struct RewardWithProbability {
		RewardConfig rewardConfig;
		float probablityInPercentage;
	};
	std::vector<RewardWithProbability> rewardWithProbabilities;
	// How many it gives.
	int minRange = 0, maxRange = 0;
};

// A part of what a chest holds, as the question about it shows it.
struct RewardContent {
	std::string picture;
	// How many; empty if that goes without saying.
	std::string count{};
};

class BaseItemReward : public KindOf<BaseItemReward> {
public:
	virtual ~BaseItemReward() = default;

	virtual RewardType Type() const = 0;
	// Draws anew.
	virtual std::vector<RewardConfig> GetReward() const = 0;
	// All that it may give now.
	virtual RewardProbabilityConfig GetRewardProbabilityConfig() const = 0;
	virtual std::vector<RewardContent> GetContents() const;
};
