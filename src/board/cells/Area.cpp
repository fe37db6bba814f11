/*
 * Answers questions about one area of the board: whether it is open, which it mostly leaves to its
 * unlocker, and which of its cells suit a purpose. Searches for a free cell widen step by step,
 * from the closest surroundings to the area and at last to AreaManager. Searches for equal items
 * use an index by item and level, which is only as right as the calls that add and remove cells;
 * the others walk the cells themselves. LoadData comes before the other calls on the unlocker, as
 * it is what introduces the area to it.
 */
#include "board/cells/Area.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BaseAreaUnlocker.h"
#include "board/cells/PlainSight.h"
#include "board/items/BaseItem.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"

Area::Area() = default;
Area::~Area() = default;

// ---- Opening ----

void Area::LoadData() {
	// The record is asked first. An area marked as unlocked that the record doesn't know yet is
	// opened and written down, so later loads find it there.
	isAreaUnlock = GameMode::Current().record->IsAreaUnlock(areaId);
	if (!isAreaUnlock && isUnlocked) {
		isAreaUnlock = true;
		GameMode::Current().record->AddToUnlockArea(areaId);
	}
	// Only now, when isAreaUnlock is final, does the unlocker get to see the area.
	areaUnlocker->Init(*this);
	areaUnlocker->OnAreaLoad();
}

void Area::UnlockArea() {
	areaUnlocker->UnlockArea(false);
}

void Area::LockAreaClick() {
	areaUnlocker->LockAreaClick();
}

bool Area::IsAreaUnlockButNotOpen() const {
	return areaUnlocker->IsAreaUnlockButNotOpen();
}

bool Area::IsShowPointerOnKey() const {
	return !isUnlocked && areaUnlocker->IsShowPointerOnKey();
}

// ---- Searches ----

static bool IsFree(const BaseCell* cell) {
	// A blocked cell isn't free, even with nothing on it.
	return cell->IsEmpty() && !cell->IsBlock();
}

static bool IsBlocker(const BaseCell* cell) {
	// An item that can't be moved, on a cell that isn't blocked. HasItem must be asked before the
	// item is followed.
	return cell->HasItem() && !cell->IsBlock() && !cell->Item()->CanMoveItem();
}

template <class Fits> static BaseCell* First(const std::vector<BaseCell*>& cells, Fits fits) {
	const auto found = std::find_if(cells.begin(), cells.end(), fits);
	return found == cells.end() ? nullptr : *found;
}

template <class Fits> static std::vector<BaseCell*> All(const std::vector<BaseCell*>& cells, Fits fits) {
	std::vector<BaseCell*> found;
	std::copy_if(cells.begin(), cells.end(), std::back_inserter(found), fits);
	return found;
}

// The one nearest to that place, if it is nearer than what was found before. One that is covered counts as farther away.
struct Nearest {
	// Added to the distance of a covered cell: at distance 2 it counts as 5 and loses to one in
	// plain sight at 4, whichever is looked at first.
	static constexpr float wayAroundCover = 3;

	Vec3 position;
	BaseCell* cell = nullptr;
	float distance = 0;

	// Keeps its best between calls, so looking through several areas gives the nearest of them
	// all. Of two equally near, the earlier stays.
	template <class Fits> void LookIn(const Area& area, Fits fits) {
		for (BaseCell* candidate : area.Cells())
			if (fits(candidate))
				if (float d = Distance(position, candidate->Position()); !cell || d < distance) {
					// Cover only ever adds, so a cell that was too far without it needs no look at
					// its cover. One that came through must be compared again with the addition.
					d += IsInPlainSight(*candidate) ? 0 : wayAroundCover;
					if (cell && d >= distance)
						continue;
					cell = candidate;
					distance = d;
				}
	}
};

BaseCell* Area::FindEmptyCell(BaseCell* cell, int itemID, int level) {
	return FindEmptyCell(cell->Position(), itemID, level, cell->myArea);
}

// A place beside an equal item wins, however far it is from the position. The area passed in
// matters only to the last resort in AreaManager; the steps before it search this area and its
// neighbours.
BaseCell* Area::FindEmptyCell(Vec3 position, int itemID, int level, Area* area) {
	if (BaseCell* cell = FindNearEmptyCellWithSameItem(itemID, level))
		return cell;
	return FindEmptyCellInPerticlerArea(position, area);
}

BaseCell* Area::FindEmptyCellInPerticlerArea(Vec3 position, Area* area) {
	if (BaseCell* cell = FindNearByEmptyCell(position, nullptr))
		return cell;
	return AreaManager::Instance()->FindEmptyCell(area);
}

BaseCell* Area::FindNearEmptyCellWithSameItem(int itemId, int itemLevel) {
	const auto besideEqual = [&](const Area& area) -> BaseCell* {
		// The first equal item with room beside it decides, not the nearest. Nearby areas are
		// asked only if this one has none.
		for (const BaseCell* cell : area.GetSameTypeItemCell(itemId, itemLevel))
			if (BaseCell* empty = cell->GetNearEmptyCell())
				return empty;
		return nullptr;
	};
	BaseCell* found = besideEqual(*this);
	for (size_t i = 0; !found && i < nearByArea.size(); ++i)
		found = besideEqual(*nearByArea[i]);
	return found;
}

BaseCell* Area::FindNearByEmptyCell(Vec3 position, BaseCell* cell) {
	const auto fits = [cell](const BaseCell* candidate) { return candidate != cell && IsFree(candidate); };
	Nearest nearest{position};
	nearest.LookIn(*this, fits);
	// A free cell of this area wins even if one across the border is nearer.
	if (!nearest.cell)
		for (const Area* area : nearByArea)
			nearest.LookIn(*area, fits);
	return nearest.cell;
}

// Unlike FindNearByEmptyCell, this skips the nearby areas and goes from the cell's surroundings to
// this area and then to AreaManager.
BaseCell* Area::FindNearestEmpty(BaseCell* cell) {
	if (BaseCell* beside = cell->GetNearEmptyCell())
		return beside;
	Nearest nearest{cell->Position()};
	nearest.LookIn(*this, [cell](const BaseCell* candidate) { return candidate != cell && IsFree(candidate); });
	return nearest.cell ? nearest.cell : AreaManager::Instance()->FindEmptyCell(cell->myArea);
}

BaseCell* Area::FindNearestBlockerCell(BaseCell* cell) {
	if (BaseCell* beside = cell->GetNearestBlockerCell())
		return beside;
	Nearest nearest{cell->Position()};
	nearest.LookIn(*this, [cell](const BaseCell* candidate) { return candidate != cell && IsBlocker(candidate); });
	return nearest.cell ? nearest.cell : AreaManager::Instance()->FindBlockerCell(cell->myArea);
}

BaseCell* Area::FindEmptyCell() const {
	return First(cells, IsFree);
}

BaseCell* Area::FindBlockerCell() const {
	return First(cells, IsBlocker);
}

std::vector<BaseCell*> Area::FindNeighborsWithSameItem(BaseCell* pickCell, BaseCell* putCell) {
	// The group grows while it is walked, so neighbours of neighbours get in: from A to B and from
	// B to C makes three, though C doesn't touch A. The index stays valid when the vector moves
	// its memory, which an iterator would not. The cell the item was picked from is left out, and
	// putCell is always in, so a size of 1 means no partner.
	std::vector<BaseCell*> group{putCell};
	for (size_t i = 0; i < group.size(); ++i)
		for (BaseCell* cell : group[i]->GetNeighborCell())
			if (cell != pickCell && !cell->IsBlock() && BaseItem::IsMyTypeAndLevel(cell->Item(), putCell->Item()) &&
				cell->Item()->CanMergeItem() && std::find(group.begin(), group.end(), cell) == group.end())
				group.push_back(cell);
	return group;
}

const std::vector<BaseCell*>& Area::GetSameTypeItemCell(int itemId, int itemLevel) const {
	// Something to refer to when the index has no such list. Otherwise the caller gets the index's
	// own list, which changes as cells are added or removed; copy it before changing items in a
	// loop over it.
	static const std::vector<BaseCell*> none;
	const auto* levels = itemsSortedCells.Get(itemId);
	const auto* list = levels ? levels->Get(itemLevel) : nullptr;
	return list ? *list : none;
}

// A copy over all levels, so the index may change while the caller goes through it.
std::vector<BaseCell*> Area::GetSameTypeItemCell(int itemId) const {
	std::vector<BaseCell*> all;
	if (const auto* levels = itemsSortedCells.Get(itemId))
		for (const auto& [level, list] : *levels)
			all.insert(all.end(), list.begin(), list.end());
	return all;
}

std::vector<BaseCell*> Area::GetUnlockCell() const {
	return All(cells, [](const BaseCell* cell) { return !cell->IsBlock(); });
}

std::vector<BaseItem*> Area::GetAllItems() const {
	std::vector<BaseItem*> items;
	for (const BaseCell* cell : cells)
		if (cell->HasItem())
			items.push_back(cell->Item());
	return items;
}

BaseCell* Area::GetUnHealCell() const {
	return First(cells, [](const BaseCell* cell) { return cell->IsBlock(); });
}

// ---- The index ----

void Area::AddInSortedCell(int itemId, int itemLevel, BaseCell* cell) {
	// Missing lists are made on the way, and a cell already listed isn't added twice. Its entry
	// under an earlier item stays, though, so call RemoveFormSortedCell before a cell is listed
	// under something new.
	std::vector<BaseCell*>& list = itemsSortedCells[itemId][itemLevel];
	if (std::find(list.begin(), list.end(), cell) == list.end())
		list.push_back(cell);
}

void Area::RemoveFormSortedCell(BaseCell* cell) {
	// Searches every list, so it works without knowing what the cell was listed under. Emptied
	// lists remain.
	for (auto& [id, levels] : itemsSortedCells)
		for (auto& [level, list] : levels)
			std::erase(list, cell);
}

// ---- Cells that the tutorial holds ----

void Area::UnlockSpecificCell(const std::vector<int>& cellIds) {
	// Cells that aren't named become held, and named ones are let go. An empty list therefore
	// holds the whole area.
	for (BaseCell* cell : cells)
		cell->SetTmpLock(std::find(cellIds.begin(), cellIds.end(), cell->CellId()) == cellIds.end());
}

void Area::UnlockTmpLockCells() {
	// In an area that is still locked, the holds stay as they are.
	if (isAreaUnlock)
		for (BaseCell* cell : cells)
			cell->SetTmpLock(false);
}
