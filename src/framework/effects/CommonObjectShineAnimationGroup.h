// Sends gleams over the things of a view, one after another, bunch by bunch, and begins anew after a while.
#pragma once

#include "engine/core/Routine.h"

#include <vector>

class ObjectShineAnimation;

class CommonObjectShineAnimationGroup : public Component {
public:
	std::vector<std::vector<Ref<ObjectShineAnimation>>> bunchAnimList;
	// Seconds after each gleam, after each bunch, and before it all starts again.
	float individualDelayTime = 0.15f, delayTime = 0.5f, waitTime = 3;

	void OnEnable() override { DoAnimation(); }

private:
	Routine DoAnimation();
};
