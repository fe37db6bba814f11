/*
 * A coroutine that polls a manager's loaded flag once a frame before it switches on the next.
 */
#include "framework/ManagerLoader.h"

#include "engine/core/Clock.h"
#include "engine/core/Pace.h"
#include "engine/core/SceneObject.h"

Routine ManagerLoader::SwitchOnManagers() {
	constexpr double longestStart = 5;
	Pace::hurriesUntil = Clock::RunningTime() + longestStart;
	float done = 0;
	for (ManagerInstanceLoader* manager : managers) {
		manager->Object().SetActive(true);
		while (!manager->loaded)
			co_await NextFrame();
		// With four managers: 0.25, 0.5, 0.75, 1.
		onProgress(++done / float(managers.size()));
	}
}
