// Makes something breathe: the claim button that wants to be pressed, a badge that is ready. With a curve that grows from 0
// and played backwards, it also lets a hint shrink away.
#pragma once

#include "engine/core/Tween.h"

class ScaleWithCurve : public Component {
public:
	// Seconds of one run, and of the pause after it.
	float time = 0.9f, interval = 0;
	bool isLooping = true, startsWhenEnabled = true;
	Curve scaleCurveX{{0, 1}, {0.5f, 1.08f}, {1, 1}}, scaleCurveY{{0, 1}, {0.5f, 1.08f}, {1, 1}};

	// Both do nothing while the object is off the screen.
	void StartAnimation();
	// Once; the action runs after the pause.
	void StartReversAnimation(std::function<void()> action = {});
	// Leaves the size as it is.
	void StopAnimation();

	void OnEnable() override;
	void OnDisable() override { StopAnimation(); }

private:
	// At a moment of the curve, from 0 to 1.
	void SetSize(float at);

	Tween scaling;
};
