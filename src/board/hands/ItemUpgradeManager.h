// Carries out every merge: takes a group of equal items off the board and puts fewer items of the next level in its place.
// Who wants to know listens to onItemMerge (the old items still stand) or onItemUpgrade (the new ones do).
#pragma once

#include "engine/core/Signal.h"
#include "framework/Manager.h"

class BaseCell;
class BaseItem;

// What a group becomes.
struct UpgradeSizeStruct {
	// New items, and old ones that stay.
	int upgradeSize = 0, remainItem = 0;
};

class ItemUpgradeManager : public Manager<ItemUpgradeManager> {
public:
	using Cells = std::vector<BaseCell*>;

	// Item id, level, the group. Once per merge with the old item; once per new item with that one.
	Signal<int, int, Cells> onItemMerge, onItemUpgrade;

	// The new items take the first cells. The others fly to putCell, if there is one. Those that come from elsewhere count
	// as well.
	void UpgradeItem(const Cells& cells, BaseCell* putCell = nullptr, int fromElsewhere = 0);

	static UpgradeSizeStruct GetUpgradeSize(int size);

private:
	void CreateCharacter(const Cells& cells, int characterLevel);
	void CreateUpgradeItems(const Cells& cells, BaseCell* putCell, int size);
	void PlayParticles(BaseCell& cell, BaseCell* putCell);
};
