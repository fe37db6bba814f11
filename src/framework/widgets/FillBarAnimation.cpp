/*
 * Drives the FillBar on the same object over time, in one stretch or in two.
 */
#include "framework/widgets/FillBarAnimation.h"

void FillBarAnimation::SetDirectFill(float fill) {
	GetComponent<FillBar>()->SetValue(fill);
}

void FillBarAnimation::FillAnimation(float endFillAmount, std::function<void()> action) {
	if (IsRunning())
		Run(std::clamp(endFillAmount, 0.f, 1.f), std::move(action));
}

Routine FillBarAnimation::Run(float end, std::function<void()> action) {
	float start = GetComponent<FillBar>()->Value();
	// From 0.8 to 0.3 the bar fills to 1, runs the action, then fills from 0 to 0.3 and runs it
	// again.
	if (end < start) {
		co_await Fill(start, 1);
		if (action)
			action();
		start = 0;
	}
	co_await Fill(start, end);
	if (action)
		action();
}

Tween FillBarAnimation::Fill(float from, float to) {
	FillBar* bar = GetComponent<FillBar>();
	return Animate(Object(), fillTime, [=](float t) { bar->SetValue(Lerp(from, to, t)); }).With(Ease::Linear);
}
