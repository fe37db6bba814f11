/*
 * Lets one item hold several cells. FindPlace turns the footprint into cells and checks them
 * without changing anything; CoverCells then takes them and finds new homes for whoever stood
 * there. The first cell of a place is the building's own.
 */
#include "board/items/BaseBuilding.h"

#include "board/cells/AreaManager.h"
#include "board/items/ParkedRewards.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Constant.h"

static bool Holds(const std::vector<BaseCell*>& cells, const BaseCell* cell) {
	return std::find(cells.begin(), cells.end(), cell) != cells.end();
}

bool BaseBuilding::IsMyCell(const BaseCell* cell) const {
	return Holds(cells, cell);
}

void BaseBuilding::CoverSquare(int size) {
	const Vec3 away = BoardCamera::Main().Forward();
	footprint.clear();
	// The other squares lie away from the camera. If it looks towards positive x and negative z,
	// size 2 gives (0, 0), (0, -1), (1, 0) and (1, -1).
	for (int i = 0; i < size; ++i)
		for (int j = 0; j < size; ++j)
			footprint.push_back({std::copysign(float(i), away.x), 0, std::copysign(float(j), away.z)});
}

bool BaseBuilding::IsCellsBlock() const {
	return std::ranges::any_of(cells, &BaseCell::IsBlock);
}

std::vector<BaseCell*> BaseBuilding::FindPlace(const BaseCell& ownCell, bool isLoading) const {
	const AreaManager& board = *AreaManager::Instance();
	std::vector<BaseCell*> place;
	long pushedOut = 0;
	for (const Vec3 square : footprint) {
		BaseCell* cell = board.CellAt(ownCell.Position() + square);
		if (!cell || (cell->IsBlock() && !isLoading))
			return {};
		const BaseItem* item = cell->Item();
		if (item != this && !cell->IsEmpty()) {
			// A cell can be taken without having an item object; that is a hindrance in play, but
			// not on loading, where CoverCells parks what is stored.
			if (dynamic_cast<const BaseBuilding*>(item) || (!isLoading && (!item || !item->CanMoveItem())))
				return {};
			++pushedOut;
		}
		place.push_back(cell);
	}
	if (isLoading)
		return place;
	const std::vector<BaseCell*> open = board.GetUnlockCell();
	// Cells that the building leaves count as room. A 2 x 2 building moved by one square can push
	// out two items even on a full board, if the two cells it leaves are unlocked.
	const long room = std::count_if(open.begin(), open.end(), [&](const BaseCell* cell) {
		return (cell->IsEmpty() || cell->Item() == this) && !Holds(place, cell);
	});
	return pushedOut <= room ? place : std::vector<BaseCell*>();
}

// The place must not be empty, since its first cell is read; check what FindPlace returned. Saving
// comes after covering, when Cells() is already the new place.
void BaseBuilding::PlaceItem(const std::vector<BaseCell*>& place) {
	CoverCells(place);
	SaveData();
	ResetItemPosition();
}

void BaseBuilding::CoverCells(const std::vector<BaseCell*>& place) {
	// The old cells are let go first, so that those pushed out can move there.
	for (BaseCell* cell : std::exchange(cells, place))
		cell->SetItem(nullptr, true);

	std::vector<BaseItem*> pushedOut;
	for (BaseCell* cell : cells) {
		if (BaseItem* item = cell->Item(); item && item != this) {
			pushedOut.push_back(item);
			cell->SetItem(nullptr);
		} else if (!cell->HasItem() && !cell->IsEmpty()) {
			cell->ParkStoredItem();
		}
		cell->SetItem(this, cell == cells.front());
	}
	SetMyCell(cells.front());

	// Only now, with the whole place taken, is a free cell looked for; earlier, the search could
	// return a square about to be covered.
	for (BaseItem* item : pushedOut)
		if (BaseCell* free = item->MyCell()->myArea->FindNearestEmpty(item->MyCell())) {
			free->SetItem(item);
			item->ResetItemPosition();
		} else {
			// Only id and level are parked; the object itself goes.
			ParkedRewards::Park({.itemID = item->itemID, .level = item->level});
			item->Object().Destroy();
		}
}

void BaseBuilding::SaveItem(BaseItem& item) {
	if (auto* building = dynamic_cast<BaseBuilding*>(&item))
		building->SaveData();
	else
		item.MyCell()->SaveData();
}

bool BaseBuilding::NeedsItem(const BaseItem& item) const {
	return item.itemID == ItemIDConstant::InstantWorker && CanUseInstantWorker();
}

bool BaseBuilding::TakeItem(BaseItem& item) {
	if (!NeedsItem(item))
		return false;
	UseBooster(&item);
	return true;
}
