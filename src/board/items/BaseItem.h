// Everything that stands on a cell, on all boards. A plain merge item is just this; chests, producers, buildings and
// characters derive from it.
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/store/Json.h"

#include <functional>

class BaseCell;
struct ItemContainer;

class BaseItem : public Component {
public:
	int itemID = -1, level = 0;
	// What a merge of it creates.
	int upgradeItemID = -1, upgradeItemLevel = 0;
	bool isFinalItem = false, irremovable = false;
	int mergeXp = 0, mergeCoin = 0;

	int MyItemID() const { return itemID; }
	int Level() const { return level; }
	BaseCell* MyCell() const { return myCell; }
	void SetMyCell(BaseCell* cell) { myCell = cell; }

	// Called when the item is made, before it is switched on: takes what content says of it.
	virtual void SetUp(const ItemContainer& chain, int itemLevel);
	// Called when it stands on its cell. Data holds its saved values; null for a new item.
	virtual void InitItem(BaseCell* cell, const Json& data);
	virtual Json GetSaveData() const;

	virtual bool CanMoveItem() const { return true; }
	virtual bool CanMergeItem() const { return !isFinalItem; }
	virtual bool IsReadyToPutInCastle() const { return false; }
	// Orders, castles and events may take it.
	virtual bool IsItemReadyToGiveAnySystem() const { return true; }
	virtual bool CanCellSaveData() const { return true; }
	virtual void MakeReadyItem() {}
	virtual void AddToDiscovery();

	// Glides back to its cell.
	virtual void ResetItemPosition();
	virtual void GiveXp();
	virtual void GiveMergeCoin();
	virtual void GiveEventPoint() {}
	// Gray under fog.
	virtual void SetGray(bool gray);

	// Its object goes, after flying towards putCell if there is one.
	void RemoveItems(BaseCell* putCell, float animationTime);
	void PlayPositionAnimation(Vec3 startPosition, float delay);
	void PlayRewardAnimation(Vec3 startPosition, float delay);
	void PlayInitAnimation();

	static bool IsMyTypeAndLevel(const BaseItem* a, const BaseItem* b) {
		return a && b && a->itemID == b->itemID && a->level == b->level;
	}

private:
	BaseCell* myCell = nullptr;
};
