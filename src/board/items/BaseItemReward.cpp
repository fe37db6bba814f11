/*
 * Turns the reward table of a rule into pictures with counts, adding up entries that share a
 * picture.
 */
#include "board/items/BaseItemReward.h"

#include "engine/store/OrderedMap.h"

// How many there are is told only where nothing is left to chance.
std::vector<RewardContent> BaseItemReward::GetContents() const {
	using Chance = RewardProbabilityConfig::RewardWithProbability;
	const RewardProbabilityConfig table = GetRewardProbabilityConfig();
	const std::vector<Chance>& all = table.rewardWithProbabilities;
	// Sure means that the table gives exactly as many as it has entries, each at 100 percent or
	// more: with three entries, both ends of the range must be 3.
	const bool isSure = table.minRange == int(all.size()) && table.maxRange == table.minRange &&
						std::ranges::all_of(all, [](float percent) { return percent >= 100; }, &Chance::probablityInPercentage);
	OrderedMap<std::string, int> counts;
	for (const Chance& entry : all)
		counts[entry.rewardConfig.GetRewardSprite()] += entry.rewardConfig.isCurruncyReward ? entry.rewardConfig.curruncyValue : 1;
	std::vector<RewardContent> contents;
	for (const auto& [picture, count] : counts)
		contents.push_back({picture, isSure && count > 1 ? std::to_string(count) : ""});
	return contents;
}
