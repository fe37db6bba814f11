// Carries the shovel, from its button to the item that is to go.
#pragma once

#include "board/hands/BaseItemMovement.h"

class ShovelMovement : public BaseItemMovement {
public:
	bool ItemPick(Vec2 point) override;
	void ItemDrag(Vec2 point) override;
	void ItemPut(Vec2 point) override;
	void OnTouchCancel() override;
	bool IsUIMovement() const override { return true; }
};
