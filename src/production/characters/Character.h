// A friend who has been found. There is one of each; friends are carried around, but they don't merge and no shovel takes
// them away. Who has been found opens areas.
#pragma once

#include "board/items/BaseItem.h"

class Character : public BaseItem {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override {
		BaseItem::SetUp(chain, itemLevel);
		isFinalItem = irremovable = true;
	}
};
