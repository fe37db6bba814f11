// Starts the game anew: closes the open board and the base scene, and opens the base scene again, which reads the saved
// data afresh. It stands in a scene of its own and so outlives what it closes.
#pragma once

#include "engine/core/Routine.h"

class RestartManager : public Component {
public:
	void OnCreate() override { Restart(); }

private:
	Routine Restart();
};
