// One place of the storage. What is in it can be drawn out over the board; a finger that goes to the side moves the list.
#pragma once

#include "engine/ui/Control.h"

class Icon;
class Label;

class MetaStorageItemButtonSlot : public Control {
public:
	// Without an item, a free one. A number stands on it if it is for several.
	void SetDetail(int newItemId, int newLevel, int count = 0);

	void OnCreate() override;
	void Draw(DrawList& list) override;
	void TouchDown(const Touch&) override;
	void TouchClick(const Touch&) override;
	void TouchUp(const Touch&) override;
	bool TakesDrag(Vec2 way) const override;
	void TouchDrag(const Touch&) override;

private:
	int itemId = -1, level = 0;
	double pressTime = 0;
	bool isTaken = false;
	Icon* iconImage = nullptr;
	Label* number = nullptr;
};
