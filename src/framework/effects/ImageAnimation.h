// Lets the colour of its object's icon pulse. Without the animation the icon has its own colour again.
#pragma once

#include "engine/core/Tween.h"

class ImageAnimation : public Component {
public:
	Color endColor;
	float time = 1;
	bool loop = true, startsWhenEnabled = true;
	// How much of the end colour it has, over the time from 0 to 1.
	Curve curve{{0, 0}, {0.5f, 1}, {1, 0}};

	void StartAnimation();
	// The colour stays as it is.
	void StopAnimation() { pulse.Kill(); }

	void OnEnable() override;
	void OnDisable() override;

private:
	Color startColor;
	Tween pulse;
};
