// A gleam that runs over a button or a picture from time to time. Alone, it comes again by itself; in a group, the group
// sends it.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Widget.h"

class ObjectShineAnimation : public Widget {
public:
	explicit ObjectShineAnimation(bool isGroupAnimation = false) : isGroupAnimation(isGroupAnimation) {}

	bool isGroupAnimation;
	// Seconds of one sweep, and until the next.
	float speed = 0.7f, delayTime = 2.5f;
	// How bright it is.
	float strength = 0.45f;

	// One sweep.
	Tween DoAnim();

	void OnEnable() override;
	void OnDisable() override { sweep.Kill(), place = 1; }
	void Draw(DrawList& list) override;

private:
	Routine StartAnimation();

	Tween sweep;
	// From 0, before the left edge, to 1, beyond the right one.
	float place = 1;
};
