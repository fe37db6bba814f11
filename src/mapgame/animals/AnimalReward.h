// What chests of the map hold: little ones of kinds that the player knows already, sorted by category. Each copy list makes
// one kind: [3, 2] are three of one and two of another.
//
//	{"rule": "MetaChestFixItemReward", "rewards": {"Bird": [3, 2]}}
//	{"rule": "MetaChestItemRandomReward", "rewards": {"Bird": [4, 7]}}
//
// The second draws how many there are: at least the first number, and less than the second.
#pragma once

#include "board/items/BaseItemReward.h"
#include "mapgame/animals/AnimalCategory.h"

class AnimalReward : public BaseItemReward {
public:
	struct Rule {
		std::string rule;
		OrderedMap<AnimalCategory, std::vector<int>> rewards;
	};

	AnimalReward(const Json& settings, bool isRandom);

	RewardType Type() const override { return RewardType::FIX; }
	std::vector<RewardConfig> GetReward() const override;
	RewardProbabilityConfig GetRewardProbabilityConfig() const override { return {}; }
	// How many of each category: which animals it will be, nobody knows.
	std::vector<RewardContent> GetContents() const override;

private:
	std::vector<int> Copies(const std::vector<int>& numbers) const;

	OrderedMap<AnimalCategory, std::vector<int>> rewards;
	const bool isRandom;
};
JSON_FIELDS(AnimalReward::Rule, rule, rewards)
