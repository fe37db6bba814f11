// How much building time an instant builder still has.
#pragma once

#include "board/items/BaseItemPopup.h"

class FillBar;
class Label;

class BuilderTimerView : public BaseItemPopup {
public:
	void Build() override;
	using BaseItemPopup::Show;
	void Show(int remain, int total);

private:
	FillBar* fillBar = nullptr;
	Label* timerText = nullptr;
};
