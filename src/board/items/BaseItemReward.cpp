#include "board/items/BaseItemReward.h"

std::vector<std::string> BaseItemReward::GetRewardRender() const {
	std::vector<std::string> pictures;
	for (const auto& entry : GetRewardProbabilityConfig().rewardWithProbabilities)
		pictures.push_back(entry.rewardConfig.GetRewardSprite());
	return pictures;
}
