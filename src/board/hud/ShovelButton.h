// The shovel lies here. Dragged onto the board it takes an item away; pressed, it explains itself.
#pragma once

#include "framework/hud/HudButton.h"

class ShovelButton : public HudButton {
public:
	ShovelButton() : HudButton("shovel") {}

	void TouchDown(const Touch& touch) override;
	void TouchUp(const Touch& touch) override;
	void TouchClick(const Touch& touch) override;
	bool TakesDrag(Vec2) const override { return true; }
	void TouchDrag(const Touch&) override;

private:
	bool isTaken = false;
};
