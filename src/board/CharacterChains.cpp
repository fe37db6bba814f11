/*
 * Finds out which character comes next and turns rewards towards that one. A chain belongs to a
 * character if it ends in the Character item, and the level of that item tells which character it
 * is. Who is found is read from the current board record at each call; nothing is remembered here.
 */
#include "board/CharacterChains.h"

#include "board/items/ResourceManager.h"
#include "board/items/RewardConfig.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"

bool CharacterChains::IsCharacterItem(int itemId) {
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(itemId);
	return chain && chain->becomes && chain->becomes->id == ItemIDConstant::Character;
}

int CharacterChains::GetOnGoingCharacterItem() {
	const BoardRecord* record = GameMode::Current().record;
	// While ongoing is negative, lowest has no meaning and any unfound character is accepted. With
	// levels 3 and 2 unfound, 3 is taken first and then gives way to 2. Without a record, nobody
	// counts as found.
	int ongoing = -1, lowest = 0;
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		if (IsCharacterItem(id) && (ongoing < 0 || chain.becomes->level < lowest) &&
			!(record && record->discovery.IsItemDiscovered(ItemIDConstant::Character, chain.becomes->level))) {
			ongoing = id;
			lowest = chain.becomes->level;
		}
	return ongoing;
}

bool CharacterChains::IsFound(int itemId) {
	const BoardRecord* record = GameMode::Current().record;
	// The test for a character item must stay in front: it proves that the chain and its becomes
	// exist before they are followed.
	return record && IsCharacterItem(itemId) &&
		   record->discovery.IsItemDiscovered(ItemIDConstant::Character, ResourceManager::Instance()->GetItemContainer(itemId)->becomes->level);
}

int CharacterChains::GetCoinLevelAccordingToItemLevel(int itemLevel) {
	// Half the level, rounded down: 5 gives 2, and 1 gives 0.
	return std::clamp(itemLevel / 2, 0, ResourceManager::Instance()->GetItemMaxLevel(ItemIDConstant::Coin));
}

void CharacterChains::KeepUseful(RewardConfig& reward) {
	const int ongoing = GetOnGoingCharacterItem();
	if (reward.isCurruncyReward || !IsCharacterItem(reward.itemID) || reward.itemID == ongoing)
		return;
	// The level is still the old one here and is fitted next: level 6 becomes 4 in a chain that
	// ends at 4, or coin level 3 when all are found.
	reward.itemID = ongoing < 0 ? ItemIDConstant::Coin : ongoing;
	reward.level = ongoing < 0 ? GetCoinLevelAccordingToItemLevel(reward.level)
							   : std::min(reward.level, ResourceManager::Instance()->GetItemMaxLevel(ongoing));
}
