// A region of a board: its cells, whether it is open, and an index of its items by chain and level, so that searches
// never walk all cells. Its unlocker decides how it opens and what is seen over it until then.
#pragma once

#include "board/cells/BaseCell.h"
#include "engine/store/OrderedMap.h"

#include <memory>

class BaseAreaUnlocker;
class CloudAnimation;

class Area : public Component {
public:
	Area();
	~Area() override;

	int areaId = 0;
	std::string areaName;
	// Of its map's first sign, in the world.
	Vec3 corner;
	// Open from the start.
	bool isUnlocked = false;
	// Nothing hides it, though it is still locked: its cells lie under mist.
	bool isSeen = false;
	std::vector<BaseCell*> cells;
	std::vector<Area*> nearByArea;
	// All others, in the order in which they are tried when this one is full.
	std::vector<Area*> nearBySortedArea;
	std::unique_ptr<BaseAreaUnlocker> areaUnlocker;
	CloudAnimation* lockCloudObject = nullptr;
	bool isAreaUnlock = false;

	int AreaId() const { return areaId; }
	const std::vector<BaseCell*>& Cells() const { return cells; }
	bool IsAreaUnlock() const { return isAreaUnlock; }
	// Its centre.
	Vec3 Position() const { return Object().WorldPosition(); }

	// ---- Opening ----

	void LoadData();
	void UnlockArea();
	void LockAreaClick();
	bool IsAreaUnlockButNotOpen() const;
	bool IsShowPointerOnKey() const;

	// ---- Searches; none if nothing fits. Of equally near cells, the first in the list is taken. ----

	// Where a new item goes: beside an equal one, else near that place, else anywhere.
	BaseCell* FindEmptyCell(BaseCell* cell, int itemID, int level);
	BaseCell* FindEmptyCell(Vec3 position, int itemID, int level, Area* area);
	BaseCell* FindNearEmptyCellWithSameItem(int itemId, int itemLevel);
	// In this area, else in the open ones around it.
	BaseCell* FindNearByEmptyCell(Vec3 position, BaseCell* cell);
	BaseCell* FindEmptyCellInPerticlerArea(Vec3 position, Area* area);
	// Where an item that was pushed out of that cell goes.
	BaseCell* FindNearestEmpty(BaseCell* cell);
	BaseCell* FindNearestBlockerCell(BaseCell* cell);
	BaseCell* FindEmptyCell() const;
	BaseCell* FindBlockerCell() const;
	// The merge group: putCell and every equal item connected to it, without the picked one.
	std::vector<BaseCell*> FindNeighborsWithSameItem(BaseCell* pickCell, BaseCell* putCell);
	const std::vector<BaseCell*>& GetSameTypeItemCell(int itemId, int itemLevel) const;
	std::vector<BaseCell*> GetSameTypeItemCell(int itemId) const;
	std::vector<BaseCell*> GetUnlockCell() const;
	std::vector<BaseItem*> GetAllItems() const;
	BaseCell* GetUnHealCell() const;

	// ---- The index ----

	void AddInSortedCell(int itemId, int itemLevel, BaseCell* cell);
	void RemoveFormSortedCell(BaseCell* cell);

	// ---- Cells that the tutorial holds ----

	// All but these.
	void UnlockSpecificCell(const std::vector<int>& cellIds);
	void UnlockTmpLockCells();

private:
	OrderedMap<int, OrderedMap<int, std::vector<BaseCell*>>> itemsSortedCells;
};
