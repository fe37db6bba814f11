/*
 * Listens to the level counters of the main game and the map game and gives the unlock reward for
 * level + 1 on a change.
 */
#include "board/items/LevelRewards.h"

#include "board/items/UnlockRewards.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"

void LevelRewards::OnCreate() {
	Manager::OnCreate();
	// A second instance must not subscribe, or rewards would be paid twice.
	if (Instance() != this)
		return;
	DataManager::Level().onCurrencyChange.Add(this, [](int level) { UnlockRewards::GetUnlockReward(level + 1).GiveReward(); });
	MetaDataManager::MetaPlayerLevel().onCurrencyChange.Add(this, [](int level) { UnlockRewards::OfMapLevel(level + 1).GiveReward(); });
}
