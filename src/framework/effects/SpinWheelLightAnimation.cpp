/*
 * A routine moves the dark lamp one place per step; a start during a chase changes nothing.
 */
#include "framework/effects/SpinWheelLightAnimation.h"

void SpinWheelLightAnimation::OnEnable() {
	if (startsWhenEnabled)
		StartLightAnimation();
}

void SpinWheelLightAnimation::StartLightAnimation() {
	if (!chase.IsRunning() && !lights.empty())
		chase = Chase();
}

void SpinWheelLightAnimation::StopLightAnimation() {
	chase.Stop();
	// No lamp has this index, so all are lit.
	LightAllBut(lights.size());
}

Routine SpinWheelLightAnimation::Chase() {
	for (size_t dark = 0;; dark = (dark + 1) % lights.size()) {
		// Eight lamps in 2 seconds make steps of 0.25.
		co_await Seconds(animationTime / float(lights.size()));
		LightAllBut(dark);
	}
}

void SpinWheelLightAnimation::LightAllBut(size_t dark) {
	for (size_t i = 0; i < lights.size(); ++i)
		if (lights[i])
			lights[i]->SetActive(i != dark);
}
