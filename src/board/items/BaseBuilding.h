// An item that covers several squares, such as a mine or a castle. It can be moved if nothing immovable stands in its way;
// smaller items make room. What is dropped on it, it takes or refuses; nothing changes places with it.
#pragma once

#include "board/items/BaseItem.h"

class BaseBuilding : public BaseItem {
public:
	// The squares it covers, seen from its own cell, which comes first.
	std::vector<Vec3> footprint{{0, 0, 0}};

	// So many squares to both sides; its own is the nearest for the viewer.
	void CoverSquare(int size);
	// Empty before it has its place.
	const std::vector<BaseCell*>& Cells() const { return cells; }
	// Fog, a lock, or clouds lie over some of its squares.
	bool IsCellsBlock() const;

	// What it would cover with that cell as its own. Nothing if it doesn't fit there, or if those who stand there would find
	// no other place. When the board is loaded, only other buildings are a hindrance.
	std::vector<BaseCell*> FindPlace(const BaseCell& ownCell, bool isLoading = false) const;
	// Covers them and saves. Who stood there moves to the nearest free cells, or comes in a bubble if there are none.
	void PlaceItem(const std::vector<BaseCell*>& place);

	// All buildings can need an instant worker.
	virtual bool NeedsItem(const BaseItem& item) const;
	// False sends the dropped item back.
	virtual bool TakeItem(BaseItem& item);
	virtual void SaveData() {}
	// Of any item: in its cell's record, or in its own.
	static void SaveItem(BaseItem& item);

	bool CanMergeItem() const override { return false; }
	// Its record is its own, not the cell's.
	bool CanCellSaveData() const override { return false; }
	bool IsMyCell(const BaseCell* cell) const override;

protected:
	void CoverCells(const std::vector<BaseCell*>& place);

private:
	std::vector<BaseCell*> cells;
};
