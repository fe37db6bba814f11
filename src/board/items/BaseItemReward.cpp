#include "board/items/BaseItemReward.h"

std::vector<std::string> BaseItemReward::GetRewardRender() const {
	std::vector<std::string> pictures;
	for (const auto& entry : GetRewardProbabilityConfig().rewardWithProbabilities)
		pictures.push_back(entry.rewardConfig.GetRewardSprite());
	return pictures;
}

std::vector<RewardContent> BaseItemReward::GetContents() const {
	std::vector<RewardContent> contents;
	for (const std::string& picture : GetRewardRender())
		contents.push_back({picture});
	return contents;
}
