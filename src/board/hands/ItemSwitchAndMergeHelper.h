// Decides what a drop does: merge, push aside, boost, deliver into a building, place a building, or go back. While an item
// is dragged it shows what would merge.
#pragma once

#include "engine/core/Signal.h"
#include "framework/Manager.h"

class BaseBuilding;
class BaseCell;
class BaseItem;

class ItemSwitchAndMergeHelper : public Manager<ItemSwitchAndMergeHelper> {
public:
	// An item moved to that cell without merging.
	Signal<BaseCell*> onItemPlaceSwitch;

	// The item of pickCell was let go over putCell; none is beside the board.
	void CheckForSwitchOrMerge(BaseCell* pickCell, BaseCell* putCell);
	// The same for an item that comes from elsewhere, as a storage. False if it can't stay there: nothing has changed.
	bool CheckForSwitchOrMergeStorage(int itemId, int level, BaseCell* putCell);
	// Those on the board with which it would merge; none if they are too few.
	static std::vector<BaseCell*> FindGroupFor(int itemId, int level, BaseCell& putCell);

	// Whether the drop would join that cell's group, however small it is.
	bool WouldMerge(const BaseItem& item, const BaseCell& putCell) const;
	// The group of putCell leans towards it.
	void PlayMergeableItemsAnimation(BaseCell* pickedCell, BaseCell* putCell);
	void StopMergeableItemsAnimation();

private:
	void PlaceBuilding(BaseBuilding& building, const BaseCell* putCell);
	void SwitchCellItems(BaseCell* pickCell, BaseCell* putCell);
	void MergeItems(BaseCell* pickCell, BaseCell* putCell);
	void UseCrystalBooster(BaseCell* pickCell, BaseCell* putCell);
	void UseInstantWorkerBooster(BaseCell* pickCell, BaseCell* putCell);

	// The running hint.
	Ref<BaseCell> pickAnimateCell, putAnimatecell;
	std::vector<Ref<BaseItem>> animatedItems;
};
