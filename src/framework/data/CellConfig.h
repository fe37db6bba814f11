// What is saved of one cell of a board: its fog, the healing that it still needs, and the item on it. The cell and the
// saved record hold the same object: a cell changes it and calls SaveCellData, nothing is copied.
#pragma once

#include "engine/store/Json.h"

struct CellConfig {
	bool isCellLock = false;
	int healCount = 0;
	// The item's saved values, at least "ItemID" and "Level". Null for an empty cell.
	Json itemData;
};
JSON_FIELDS(CellConfig, isCellLock, healCount, itemData)
