// Stands over land in the mist and tells how much of what heals it has come, and how much it needs.
#pragma once

#include "board/items/BaseItemPopup.h"

class FillBar;
class Label;

class TileHealPopup : public BaseItemPopup {
public:
	void Build() override;
	bool AddToLastOpenView() const override { return false; }
	using BaseItemPopup::Show;
	void Show(int done, int target);

private:
	FillBar* fillBar = nullptr;
	Label* healPointText = nullptr;
	float shown = 0;
	Tween filling;
};
