#include "framework/effects/ScaleWithCurve.h"

void ScaleWithCurve::OnEnable() {
	if (startsWhenEnabled)
		StartAnimation();
}

void ScaleWithCurve::StartAnimation() {
	StopAnimation();
	if (IsRunning())
		running = Run(false, {});
}

void ScaleWithCurve::StartReversAnimation(std::function<void()> action) {
	StopAnimation();
	if (IsRunning())
		running = Run(true, std::move(action));
}

void ScaleWithCurve::StopAnimation() {
	running.Stop();
	scaling.Kill();
}

Routine ScaleWithCurve::Run(bool isReversed, std::function<void()> action) {
	do {
		scaling = Animate(Object(), time, [this, isReversed](float t) {
					  const float at = isReversed ? 1 - t : t;
					  Object().scale = {scaleCurveX.At(at), scaleCurveY.At(at), 1};
				  }).With(Ease::Linear);
		co_await scaling;
		co_await Seconds(interval);
	} while (isLooping && !isReversed);
	if (action)
		action();
}
