// Nothing but points for the island's road: a tap collects them.
#pragma once

#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "engine/core/Signal.h"

class EventCollectableXPItem : public BaseItem {
public:
	// Item id, level, where it lay. Whoever counts the island's points listens.
	static inline Signal<int, int, Vec3> onCollect;

	void OnItemClicked() override {
		if (MyCell()->IsBlock() || MyCell()->Item() != this)
			return;
		BaseItem::OnItemClicked();
		onCollect(itemID, level, MyCell()->Position());
		MyCell()->RemoveItem();
	}
};
