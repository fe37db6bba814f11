// What a source drops each time: of every item at least so many, and the rest of a fixed total by chance.
//
//	{"rule": "FixedDropRandomRewardForSources", "total": 3, "items": [{"item": "Wood 0", "count": [1, 3]}]}
#pragma once

#include "board/items/BaseItemReward.h"

struct FixedDropRule {
	struct Choice {
		std::string item;
		// Least and most.
		std::array<int, 2> count{};
	};
	std::string rule;
	int total = 0;
	std::vector<Choice> items;
};
JSON_FIELDS(FixedDropRule::Choice, item, count)
JSON_FIELDS(FixedDropRule, rule, total, items)

class FixedDropReward : public BaseItemReward {
public:
	explicit FixedDropReward(const Json& settings);

	RewardType Type() const override { return RewardType::FIXDROPRANDOMREWARDFORSOURCES; }
	std::vector<RewardConfig> GetReward() const override;
	RewardProbabilityConfig GetRewardProbabilityConfig() const override;

private:
	struct Drop {
		RewardConfig reward;
		int least, most;
	};
	std::vector<Drop> drops;
	int total = 0;
};
