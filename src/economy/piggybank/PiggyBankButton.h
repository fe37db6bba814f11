// The piggy bank on the main screen: how full it is, and how long a full one can be broken.
#pragma once

#include "framework/hud/HudButton.h"

class CountdownLabel;
class FillBar;
class Label;

class PiggyBankButton : public HudButton {
public:
	PiggyBankButton() : HudButton("🐷") {}
	void OnCreate() override;

private:
	void SetFillBar();

	FillBar* bar = nullptr;
	Label* percent = nullptr;
	CountdownLabel* timer = nullptr;
};
