#include "board/items/LevelRewards.h"

#include "board/items/UnlockRewards.h"
#include "framework/data/DataManager.h"

void LevelRewards::OnCreate() {
	Manager::OnCreate();
	if (Instance() == this)
		DataManager::Level().onCurrencyChange.Add(this, [](int level) { UnlockRewards::GetUnlockReward(level + 1).GiveReward(); });
}
