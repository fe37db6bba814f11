// A step on the way to an item: its picture, and an arrow to the next one. What the player doesn't know yet is gray,
// and what lies further ahead is a riddle.
#pragma once

#include "engine/ui/Widget.h"

class QuestInfoItem : public Widget {
public:
	static constexpr float size = 124, arrow = 40;

	QuestInfoItem(int itemId, int itemLevel, bool isLast) : itemId(itemId), itemLevel(itemLevel), isLast(isLast) {}

	void OnCreate() override;

private:
	int itemId, itemLevel;
	bool isLast;
};
