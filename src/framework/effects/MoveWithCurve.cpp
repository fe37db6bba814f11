/*
 * Launches copies through the base class at the tuning's interval; each flies on by itself while
 * the next one waits.
 */
#include "framework/effects/MoveWithCurve.h"

void MoveWithCurve::Animate(int count, Vec3 endposition, Action onAnimationComplete) {
	if (IsRunning())
		Launch(count, endposition, std::move(onAnimationComplete));
}

void MoveWithCurve::DefaultAnimation(Action onAnimationComplete) {
	if (endPos)
		Animate(initObjects, PlaceOf(*endPos), std::move(onAnimationComplete));
}

void MoveWithCurve::InitObjectsAnimation(int count) {
	if (endPos)
		Animate(count, PlaceOf(*endPos));
}

Routine MoveWithCurve::Launch(int count, Vec3 end, Action onAnimationComplete) {
	for (int i = 0; i < count; ++i) {
		// All flights last equally long, so the last launched lands last and carries the action.
		// With a count of 0 it is never called.
		ObjectMoveAnimation::Animate(i == count - 1 ? onAnimationComplete : Action(), end);
		co_await Seconds(tuning.interval);
	}
}
