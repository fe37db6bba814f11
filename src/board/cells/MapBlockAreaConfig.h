// A blocked passage: as long as something immovable stands on each cell of the blockade, the cells behind it are closed.
#pragma once

#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"

struct MapBlockAreaConfig {
	// Shown while the passage is blocked.
	Ref<SceneObject> blockObject;
	std::vector<BaseCell*> blockerCell, blockCell;

	bool IsBlock() const {
		return std::all_of(blockerCell.begin(), blockerCell.end(),
						   [](const BaseCell* cell) { return cell->HasItem() && !cell->Item()->CanMoveItem(); });
	}
	// To be called when the blockade may have changed.
	void SetBlockArea() const {
		const bool isBlock = IsBlock();
		for (BaseCell* cell : blockCell)
			cell->SetBlock(isBlock);
		if (blockObject)
			blockObject->SetActive(isBlock);
	}
};
