// How many steps an item still needs, over the item itself while none of its popups is open.
#pragma once

#include "board/items/BaseItemPopup.h"

class StepBar;

class HarvestFillbar : public BaseItemPopup {
public:
	StepBar* steps = nullptr;

	void Build() override;
	bool AddToLastOpenView() const override { return false; }
	void SetShown(bool isShown);

private:
	bool isOpen = false;
};
