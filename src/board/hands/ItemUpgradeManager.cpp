/*
 * Turns a group of equal items into fewer new ones. UpgradeItem plays the sound, reports the merge
 * and tells the listeners while the old items still stand, then makes either a character or
 * ordinary items. The first cell sets what is made and is the first to receive it, so the order of
 * the group matters. That cell must hold an item.
 */
#include "board/hands/ItemUpgradeManager.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "board/items/DecorationManager.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/SoundManager.h"
#include "framework/effects/VFXManager.h"
#include "services/analytics/AnalyticsEventManager.h"

// Each five make two, and three or four left over make one more; of two left over, one stays as it
// was. So 3 gives {1, 0}, 5 gives {2, 0}, 7 gives {2, 1} and 8 gives {3, 0}. A group of 4 is
// apart: one new item and one old.
UpgradeSizeStruct ItemUpgradeManager::GetUpgradeSize(int size) {
	if (size == 4)
		return {1, 1};
	const int rest = size % 5;
	return {size / 5 * 2 + (rest >= 3), rest == 2};
}

void ItemUpgradeManager::UpgradeItem(const Cells& cells, BaseCell* putCell, int fromElsewhere) {
	const int size = int(cells.size()) + fromElsewhere;
	const BaseItem& item = *cells.front()->Item();
	SoundManager::PlayMergeSFX(size);
	Deeds::onDeed({Deed::ItemsMerged, item.itemID, item.level, size, cells.front()});
	const std::string name = ResourceManager::Instance()->GetReportName(item.itemID, item.level);
	AnalyticsEventManager::LogEventOf("Merge_Data", name, std::to_string(size));

	// The item is still read after this signal, so listeners must leave it on the first cell.
	onItemMerge(item.itemID, item.level, cells);
	if (item.upgradeItemID == ItemIDConstant::Character)
		CreateCharacter(cells, item.upgradeItemLevel);
	else
		CreateUpgradeItems(cells, putCell, size);
}

void ItemUpgradeManager::CreateCharacter(const Cells& cells, int characterLevel) {
	const BaseItem& item = *cells.front()->Item();
	// There is only one of each.
	if (CharacterChains::IsFound(item.itemID)) {
		const int level = CharacterChains::GetCoinLevelAccordingToItemLevel(item.level);
		for (BaseCell* cell : cells)
			cell->ConvertItemToCoin(ItemIDConstant::Coin, level);
		return;
	}
	for (BaseCell* cell : cells)
		cell->RemoveItem();
	BaseCell* cell = cells.front();
	cell->UpgradeItemLevel(characterLevel, ItemIDConstant::Character, nullptr);
	onItemUpgrade(ItemIDConstant::Character, characterLevel, {cell});
	if (VFXManager* effects = VFXManager::Instance())
		effects->PlaySpwanParticle(*cell);
}

void ItemUpgradeManager::CreateUpgradeItems(const Cells& cells, BaseCell* putCell, int size) {
	BaseItem& first = *cells.front()->Item();
	// Copied now, because the loop below removes the item they come from.
	const int newId = first.upgradeItemID, newLevel = first.upgradeItemLevel;
	UpgradeSizeStruct result = GetUpgradeSize(size);
	// A complete decoration stands once.
	if (DecorationManager::IsDecorationItem(newId) && newLevel == ResourceManager::Instance()->GetItemMaxLevel(newId))
		result = {1, 0};
	first.AddToDiscovery();

	// For 4 items, cell 0 gets the new one, cell 1 keeps its old one and cells 2 and 3 are
	// cleared.
	const size_t made = size_t(result.upgradeSize), kept = made + size_t(result.remainItem);
	for (size_t i = 0; i < cells.size(); ++i)
		if (i >= made && i < kept)
			cells[i]->ResetLastPosition();
		else
			cells[i]->RemoveItem(putCell);

	for (size_t i = 0; i < kept; ++i) {
		if (i < made) {
			Deeds::onDeed({Deed::ItemMade, newId, newLevel, 1, cells[i]});
			cells[i]->UpgradeItemLevel(newLevel, newId, putCell);
		} else {
			cells[i]->Item()->PlayPositionAnimation(cells[i]->Position(), 0.5f);
		}
		PlayParticles(*cells[i], putCell);
	}
	// Sent after all cells are filled, and each time with the whole group, not the new item's own
	// cell.
	for (size_t i = 0; i < made; ++i)
		onItemUpgrade(newId, newLevel, cells);
	if (size % 5 == 0 && cells.front()->HasItem())
		cells.front()->Item()->ShowBonustext(size);
}

void ItemUpgradeManager::PlayParticles(BaseCell& cell, BaseCell* putCell) {
	VFXManager* effects = VFXManager::Instance();
	if (!effects)
		return;
	effects->PlayPreSpwanParticle(cell);
	// The effect may outlast the cell, or there may be no putCell, as when merging from the popup;
	// the check of the Ref covers both.
	effects->PlaySpwanParticle(cell, [putCell = Ref(putCell)] {
		if (putCell && putCell->HasItem())
			putCell->Item()->OnItemMergeDone();
	}, 0.5f);
}
