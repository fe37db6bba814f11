/*
 * Turns a table's rules into rewards or into a preview of them. Drawing and preview both pass over
 * harvest boost rules while that boost isn't running, so what is shown fits what can be drawn at
 * that moment. Each drawn reward goes through ValidateItem before it is handed out.
 */
#include "board/items/RewardData.h"

#include "board/items/ResourceManager.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"

bool RewardData::IsActive(const BaseItemReward& rule) {
	return rule.Type() != RewardType::HARVESTBOOST || Boosts::IsRunning(Boosts::HarvestBoost);
}

RewardConfig RewardData::ValidateItem(RewardConfig config) {
	if (config.itemID == ItemIDConstant::None)
		config.itemID = ItemIDConstant::Coin, config.level = 0;
	else if (config.level > ResourceManager::Instance()->GetItemMaxLevel(config.itemID))
		config.level = 0;
	return config;
}

std::vector<RewardConfig> RewardData::GetRewards() const {
	std::vector<RewardConfig> all;
	for (const auto& rule : rewards)
		if (IsActive(*rule))
			for (const RewardConfig& reward : rule->GetReward())
				all.push_back(ValidateItem(reward));
	return all;
}

std::vector<RewardConfig> RewardData::Draw(const std::string& table) {
	const RewardData* rewards = ResourceManager::Instance()->GetRewardData(table);
	return rewards ? rewards->GetRewards() : std::vector<RewardConfig>();
}

std::vector<RewardContent> RewardData::GetContents() const {
	std::vector<RewardContent> all;
	for (const auto& rule : rewards)
		if (IsActive(*rule))
			for (const RewardContent& content : rule->GetContents())
				if (std::ranges::find(all, content.picture, &RewardContent::picture) == all.end())
					all.push_back(content);
	return all;
}

std::vector<std::string> RewardData::GetRewardsSprites() const {
	std::vector<std::string> all;
	for (const RewardContent& content : GetContents())
		all.push_back(content.picture);
	return all;
}

// Rules of one type are put together: ranges of 1 to 2 and 2 to 3 become 3 to 5, and their lists
// are joined. Boost rules are included even while the boost isn't running.
std::map<RewardType, RewardProbabilityConfig> RewardData::GetRewardProbability() const {
	std::map<RewardType, RewardProbabilityConfig> tables;
	for (const auto& rule : rewards) {
		const RewardProbabilityConfig added = rule->GetRewardProbabilityConfig();
		RewardProbabilityConfig& table = tables[rule->Type()];
		table.minRange += added.minRange;
		table.maxRange += added.maxRange;
		table.rewardWithProbabilities.insert(table.rewardWithProbabilities.end(), added.rewardWithProbabilities.begin(),
											 added.rewardWithProbabilities.end());
	}
	return tables;
}
