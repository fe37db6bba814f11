/*
 * A routine alternates a tween of half a turn with a rest; stopping ends both and resets rotation
 * and scale.
 */
#include "framework/effects/RotationWithCurve.h"

void RotationWithCurve::OnEnable() {
	if (startsWhenEnabled)
		StartHourGlassAnimation();
}

void RotationWithCurve::StartHourGlassAnimation() {
	StopAnimation();
	if (IsRunning())
		running = Run();
}

void RotationWithCurve::StopAnimation() {
	running.Stop();
	turning.Kill();
	Object().scale = {1, 1, 1};
	Object().rotation = 0;
}

Routine RotationWithCurve::Run() {
	do {
		turning = Animate(Object(), time, [this](float t) {
					  // Each turn starts from 0 again, so the step back from 180 is unseen only if
					  // the picture looks the same upside down.
					  Object().rotation = 180 * hourglassAnimationCurve.At(t);
				  }).With(Ease::Linear);
		co_await turning;
		co_await Seconds(interval);
	} while (isLooping);
}
