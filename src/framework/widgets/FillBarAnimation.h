// Makes a bar fill up before the player's eyes. When it has to end below where it stands, as after a new level, it first
// becomes full and starts again from nothing.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/FillBar.h"

class FillBarAnimation : public Component {
public:
	// Of one fill, in seconds.
	float fillTime = 0.5f;

	void SetDirectFill(float fill);
	// The action runs at the end, and also when the bar became full on the way. A bar that isn't on the screen ignores it.
	void FillAnimation(float endFillAmount, std::function<void()> action = {});

private:
	Routine Run(float end, std::function<void()> action);
	Tween Fill(float from, float to);
};
