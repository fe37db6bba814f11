// A switch between on and off.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Tween.h"
#include "engine/ui/Control.h"

class Toggle : public Control {
public:
	explicit Toggle(bool on = false) : on(on), knob(on) {}

	// Only when the player's finger changed it.
	Signal<bool> onChange;

	void SetOn(bool nowOn);

	void Draw(DrawList& list) override;
	void TouchClick(const Touch&) override;

private:
	bool on;
	// Where the knob stands, from 0 to 1.
	float knob;
	Tween motion;
};
