/*
 * One tween covers run and pause together, and SetSize reads both curves; each start ends the
 * tween before it.
 */
#include "framework/effects/ScaleWithCurve.h"

void ScaleWithCurve::OnEnable() {
	if (startsWhenEnabled)
		StartAnimation();
}

void ScaleWithCurve::SetSize(float at) {
	Object().scale = {scaleCurveX.At(at), scaleCurveY.At(at), 1};
}

void ScaleWithCurve::StartAnimation() {
	StopAnimation();
	// With time 0.9 and interval 0.3, the curve ends at t = 0.75 and its last size is held for the
	// rest.
	if (IsRunning())
		scaling = Animate(Object(), time + interval, [this](float t) { SetSize(std::min(t * (time + interval) / time, 1.f)); })
						  .With(Ease::Linear)
						  .Repeat(isLooping ? -1 : 1);
}

void ScaleWithCurve::StartReversAnimation(std::function<void()> action) {
	StopAnimation();
	if (IsRunning())
		scaling = Animate(Object(), time + interval, [this](float t) { SetSize(1 - std::min(t * (time + interval) / time, 1.f)); })
						  .With(Ease::Linear)
						  .Then(std::move(action));
}

void ScaleWithCurve::StopAnimation() {
	scaling.Kill();
}
