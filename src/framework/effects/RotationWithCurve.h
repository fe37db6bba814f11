// Turns an hourglass over, lets it run for a moment, and turns it again.
#pragma once

#include "engine/core/Tween.h"

class RotationWithCurve : public Component {
public:
	// Seconds of half a turn, and of the rest after it.
	float time = 0.8f, interval = 0.2f;
	bool isLooping = true, startsWhenEnabled = true;
	Curve hourglassAnimationCurve{{0, 0}, {1, 1}};

	void StartHourGlassAnimation();
	// It stands upright again.
	void StopAnimation();

	void OnEnable() override;
	void OnDisable() override { StopAnimation(); }

private:
	Routine Run();

	Routine running;
	Tween turning;
};
