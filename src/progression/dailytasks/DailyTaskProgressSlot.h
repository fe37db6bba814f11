// A day of the bonus list: what it brings, and whether it is over, today or still to come. Today's can be taken when
// all tasks are claimed.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/ui/Ui.h"

class ScaleWithCurve;

class DailyTaskProgressSlot : public Button {
public:
	explicit DailyTaskProgressSlot(int index) : Button(ButtonRole::Ghost), index(index) {}

	void SetLayout(const RewardConfig& reward);
	bool CanClaim() const { return canClaim; }

	static void Build(DailyTaskProgressSlot& slot) { slot.AddParts(); }

private:
	void AddParts();

	int index;
	bool canClaim = false;
	Icon* itemImage = nullptr;
	Label* dayText = nullptr;
	SceneObject *border = nullptr, *rightIcon = nullptr;
	ScaleWithCurve* itemAnimation = nullptr;
};
