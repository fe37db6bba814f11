// A reward rule over a list of choices: all of them are given, or some are drawn by weight, and perhaps nothing at all.
// Rules differ in what stands in the list at the moment: what is fixed in content, only what the player knows already, or
// things of the chain that the player works towards.
//
//	{"rule": "RandomItemReward", "count": [1, 2],
//	 "items": [{"item": "Eggs 0", "weight": 30}, {"item": "Seeds 1", "weight": 10}]}
#pragma once

#include "board/items/BaseItemReward.h"

struct RewardChoice {
	// Name and level of a chain.
	std::string item;
	// Instead of an item.
	std::optional<CurrencyType> currency;
	int amount = 0;
	// How many at once where all are given, and how often it is drawn against the others.
	int count = 1, weight = 100;
};
JSON_FIELDS(RewardChoice, item, currency, amount, count, weight)

// As content has it.
struct RewardRule {
	std::string rule;
	// Out of a hundred, for the whole rule.
	int chance = 100;
	// How many are drawn, least and most; all are given without it.
	std::optional<std::array<int, 2>> count;
	std::vector<RewardChoice> items;
};
JSON_FIELDS(RewardRule, rule, chance, count, items)

class ItemReward : public BaseItemReward {
public:
	using Records = std::vector<RewardConfig>;
	// Turns the list of content into what can be given now.
	using Adapt = std::function<void(Records& choices)>;

	ItemReward(RewardType type, const Json& settings, Adapt adapt = {});

	RewardType Type() const override { return type; }
	Records GetReward() const override;
	RewardProbabilityConfig GetRewardProbabilityConfig() const override;

private:
	Records Choices() const;

	RewardType type;
	Adapt adapt;
	Records records;
	int chance = 100;
	std::optional<std::array<int, 2>> count;
};
