// Starts the game: switches the managers of the base scene on, one after the other, and waits for each that is not ready
// yet. A check that must stop the game (no internet, maintenance) is a manager that never reports itself done.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/ManagerInstanceLoader.h"

#include <vector>

class ManagerLoader : public Component {
public:
	// Their objects are switched off until their turn comes.
	std::vector<ManagerInstanceLoader*> managers;
	// The part of them that is ready.
	Signal<float> onProgress;

	void OnCreate() override { SwitchOnManagers(); }

private:
	Routine SwitchOnManagers();
};
