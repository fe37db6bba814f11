/*
 * Walks the bunches in an endless routine that reads the lists anew after each wait.
 */
#include "framework/effects/CommonObjectShineAnimationGroup.h"

#include "framework/effects/ObjectShineAnimation.h"

Routine CommonObjectShineAnimationGroup::DoAnimation() {
	while (true) {
		for (size_t bunch = 0; bunch < bunchAnimList.size(); ++bunch) {
			for (size_t i = 0; i < bunchAnimList[bunch].size(); ++i) {
				const Ref<ObjectShineAnimation> shine = bunchAnimList[bunch][i];
				// What is gone or not running costs no pause.
				if (!shine || !shine->IsRunning())
					continue;
				shine->DoAnim();
				co_await Seconds(individualDelayTime);
			}
			co_await Seconds(delayTime);
		}
		// With no bunches, this is the loop's only wait.
		co_await Seconds(waitTime);
	}
}
