/*
 * Reads a drop rule from its settings and draws from it, the guaranteed pieces first and then
 * optional ones up to the total.
 */
#include "board/items/FixedDropReward.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"

FixedDropReward::FixedDropReward(const Json& settings) {
	const auto rule = FromJson<FixedDropRule>(settings);
	total = rule.total;
	// Choices whose item isn't found are left out.
	for (const FixedDropRule::Choice& choice : rule.items)
		if (const auto item = ResourceManager::Instance()->FindItem(choice.item))
			drops.push_back({{.itemID = item->id, .level = item->level}, choice.count[0], choice.count[1]});
}

std::vector<RewardConfig> FixedDropReward::GetReward() const {
	std::vector<RewardConfig> given, others;
	for (const Drop& drop : drops) {
		given.insert(given.end(), size_t(std::max(0, drop.least)), drop.reward);
		// For a count of 1 to 3, one piece is given and two go into the pool.
		others.insert(others.end(), size_t(std::max(0, drop.most - drop.least)), drop.reward);
	}
	while (int(given.size()) < total && !others.empty()) {
		const auto drawn = others.begin() + Random::Range(0, int(others.size()));
		given.push_back(*drawn);
		// Drawn without putting back, so no item exceeds its most. An empty pool ends the draw
		// below the total.
		others.erase(drawn);
	}
	return given;
}

RewardProbabilityConfig FixedDropReward::GetRewardProbabilityConfig() const {
	RewardProbabilityConfig table;
	table.minRange = table.maxRange = total;
	for (const Drop& drop : drops)
		table.rewardWithProbabilities.push_back({drop.reward, 100});
	return table;
}
