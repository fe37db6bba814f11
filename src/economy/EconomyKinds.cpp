#include "economy/EconomyKinds.h"

#include "economy/market/MarketItemSlotConfig.h"
#include "production/characters/CharacterManager.h"

// What leads to the friend who will be found next.
static std::vector<int> FriendInProgress(const MarketItemSlotConfig&) {
	const CharacterManager* friends = CharacterManager::Instance();
	const int level = friends ? friends->GetNextUndiscoveredCharacherLevel() : -1;
	const int item = level < 0 ? -1 : CharacterManager::GetCharacterItemID(level);
	return item < 0 ? std::vector<int>() : std::vector{item};
}

void RegisterEconomyKinds() {
	MarketRule::Register("MarketFixItemSelectConfig", {.isFix = true});
	MarketRule::Register("MarketRandomItemSelectConfig", {});
	MarketRule::Register("MarketOnGoingCharacterItemSelectConfig", {.items = FriendInProgress, .keepsDrawn = false});
}
