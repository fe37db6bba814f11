// What a chest, a source or an offer gives: a list of rules, each of which adds its part. The tables stand in
// content/rewards.json by name; ResourceManager has them all.
#pragma once

#include "board/items/BaseItemReward.h"

class RewardData {
public:
	std::vector<std::unique_ptr<BaseItemReward>> rewards;

	// Draws anew.
	std::vector<RewardConfig> GetRewards() const;
	// From the table of that name; nothing if there is none.
	static std::vector<RewardConfig> Draw(const std::string& table);
	// The pictures of all that it may give now, each once.
	std::vector<std::string> GetRewardsSprites() const;
	std::vector<RewardContent> GetContents() const;
	// Of two rules of one type, the later one counts.
	std::map<RewardType, RewardProbabilityConfig> GetRewardProbability() const;

	// Of an item that doesn't exist, what is given in its place.
	static RewardConfig ValidateItem(RewardConfig config);

private:
	static bool IsActive(const BaseItemReward& rule);
};
