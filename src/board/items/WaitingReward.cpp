#include "board/items/WaitingReward.h"

#include "board/items/ParkedRewards.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"

RewardConfig WaitingReward(RewardConfig reward) {
	reward = RewardData::ValidateItem(reward);
	if (!ResourceManager::Instance()->HasItem(reward.itemID, reward.level) &&
		!ParkedRewards::IsMetaGameItem(reward.itemID))
		reward.itemID = ItemIDConstant::Coin, reward.level = 0;
	return reward;
}
