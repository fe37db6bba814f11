/*
 * Finds the decoration chain that is due and bends rewards towards it. The current chain isn't
 * stored but worked out from the discovery record at each call, so it moves on by itself once a
 * top level is discovered. That same discovery, heard through the signal connected in OnStart,
 * announces the change and turns leftover pieces into coins.
 */
#include "board/items/DecorationManager.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "board/items/RewardConfig.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"

void DecorationManager::OnStart() {
	if (BoardRecord* record = GameMode::Current().record)
		record->discovery.onAddToDiscovery.Add(this, &DecorationManager::OnGrassAnimalDiscover);
}

int DecorationManager::GetCurrentDecorationItemId() const {
	const BoardRecord* record = GameMode::Current().record;
	if (record && DataManager::Level().Value() >= unlockLevel)
		for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
			if (chain.isDecoration && !record->discovery.IsItemDiscovered(id, int(chain.levels.size()) - 1))
				return id;
	return ItemIDConstant::None;
}

bool DecorationManager::IsDecorationItem(int itemID) {
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(itemID);
	return chain && chain->isDecoration;
}

void DecorationManager::KeepUseful(RewardConfig& reward) {
	if (reward.isCurruncyReward || !IsDecorationItem(reward.itemID))
		return;
	const int current = Instance() ? Instance()->GetCurrentDecorationItemId() : ItemIDConstant::None;
	// A level 5 piece becomes level 3 if the current chain ends there.
	reward.level = current == ItemIDConstant::None ? CharacterChains::GetCoinLevelAccordingToItemLevel(reward.level)
												   : std::min(reward.level, ResourceManager::Instance()->GetItemMaxLevel(current));
	// None is -1, so the larger of the two is the coin when no chain is current. This needs
	// decoration IDs above that of the coin.
	reward.itemID = std::max<int>(current, ItemIDConstant::Coin);
}

void DecorationManager::OnGrassAnimalDiscover(int itemId, int level, Vec3) {
	if (!IsDecorationItem(itemId) || level != ResourceManager::Instance()->GetItemMaxLevel(itemId))
		return;
	onDecorationItemAdd();
	AreaManager::Instance()->ConvertAllItemToCoin(itemId);
}
