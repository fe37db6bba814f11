/*
 * Turns a configured reward into what is really handed out. WaitingReward validates the item,
 * replaces one that neither the ResourceManager nor the parked rewards know with a coin of level
 * 0, and hands the result to UsefulRewards::Now. That trades unneeded keys for coins and otherwise
 * lets the registered rules change the reward in place. IsGiven sends an item through the same
 * path and looks whether coins come out.
 */
#include "board/items/WaitingReward.h"

#include "board/cells/AreaManager.h"
#include "board/cells/MainGameAreaUnlocker.h"
#include "board/items/ParkedRewards.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"

bool UsefulRewards::AreKeysNeeded() {
	if (!AreaManager::Instance())
		return true;
	int needed = 0;
	bool isAsked = false;
	for (const Area* area : AreaManager::Instance()->GetAreas())
		if (const auto* land = dynamic_cast<const MainGameAreaUnlocker*>(area->areaUnlocker.get()); land && land->Keys() > 0) {
			isAsked = true;
			needed += area->IsAreaUnlock() ? 0 : land->Keys();
		}
	// If no area asks for keys, they count as needed. Otherwise, with locked areas of 3 and 5
	// keys, 7 keys are too few and 8 are enough.
	return !isAsked || needed > DataManager::Keys().Value();
}

RewardConfig UsefulRewards::Now(RewardConfig reward) {
	if (reward.isCurruncyReward)
		return reward;
	// Returns before the rules run, so they don't see these coins. A key of level 2 gives coins of
	// level 3, or of the highest coin level if that is lower.
	if (reward.itemID == ItemIDConstant::Key && !AreKeysNeeded())
		return Coins(reward.level + 1);
	for (const auto& keepUseful : rules)
		keepUseful(reward);
	return reward;
}

bool UsefulRewards::IsGiven(int itemId) {
	return itemId == ItemIDConstant::Coin || WaitingReward({.itemID = itemId, .probability = 100}).itemID != ItemIDConstant::Coin;
}

RewardConfig UsefulRewards::Coins(int level) {
	return {.itemID = ItemIDConstant::Coin, .level = std::min(level, ResourceManager::Instance()->GetItemMaxLevel(ItemIDConstant::Coin)), .probability = 100};
}

RewardConfig WaitingReward(RewardConfig reward) {
	reward = RewardData::ValidateItem(reward);
	if (!ResourceManager::Instance()->HasItem(reward.itemID, reward.level) &&
		!ParkedRewards::IsMetaGameItem(reward.itemID))
		reward.itemID = ItemIDConstant::Coin, reward.level = 0;
	return UsefulRewards::Now(reward);
}
