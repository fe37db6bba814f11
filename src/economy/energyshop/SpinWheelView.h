// The free spin: one turn of the wheel for energy, with a jackpot.
#pragma once

#include "framework/views/PopupView.h"

class SpinWheel;

class SpinWheelView : public PopupView {
public:
	SpinWheelView() { fadesHud = false; }

	void Build() override;
	void OnShowStart() override;
	// Not while it turns.
	void Hide() override;

private:
	void OnSpinButtonClick();
	void OnSpinStop(int sector);

	SpinWheel* wheel = nullptr;
	Panel* jackpotView = nullptr;
	Label* jackpotText = nullptr;
	Button* buttonSpin = nullptr;
};
