// The piggy bank on the main screen: how full it is, and how long a full one can be broken.
#pragma once

#include "framework/hud/HudEventButton.h"

class PiggyBankButton : public HudEventButton {
public:
	PiggyBankButton() : HudEventButton("piggy bank") {}
	void OnCreate() override;

private:
	void Show();
};
