// Sends several copies of something to a place, one after another, and calls back when the last one has arrived.
#pragma once

#include "framework/effects/ObjectMoveAnimation.h"

class MoveWithCurve : public ObjectMoveAnimation {
public:
	using ObjectMoveAnimation::ObjectMoveAnimation;

	// Of a run that names no number.
	int initObjects = 1;

	void Animate(int count, Vec3 endposition, Action onAnimationComplete = {});
	// These do nothing without an end.
	void DefaultAnimation(Action onAnimationComplete = {});
	void InitObjectsAnimation(int count);

private:
	Routine Launch(int count, Vec3 end, Action onAnimationComplete);
};
