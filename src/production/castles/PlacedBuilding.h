// A castle or a mine. It stands on the main board from the start, at a place that content gives it, and belongs there: its
// level in its chain says which one it is, not what it was merged from. It keeps a record of its own.
//
//	"settings": {"at": [22, 16], "size": 2, ...}
//
// At is the nearest of its squares for the viewer, in columns and rows of the whole board.
#pragma once

#include "board/items/BaseBuilding.h"
#include "engine/core/Vec.h"

class PlacedBuilding : public BaseBuilding {
public:
	int Id() const { return level; }

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	// Reads its record and covers its squares. False if there is no place for it on this board.
	bool Init();
	Json GetSaveData() const override;
	void SaveData() override;
	bool CanCallHold() const override { return false; }

	// Fog lifts square by square; it has colour when all are free.
	void SetGray(bool isGray) override;
	virtual void UpdateLook() {}

protected:
	// Where its place stands in its record.
	virtual const char* PositionKey() const = 0;
	virtual const Json& Record() const = 0;
	virtual void SaveRecord(Json record) = 0;
	// It stands, and its record is there.
	virtual void Load(const Json& record) = 0;

	void Cheer();

private:
	std::array<int, 2> at{};
};
