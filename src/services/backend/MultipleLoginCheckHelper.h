// Writes this device's name into the account once a board can be seen, so that the account tells which device it is played
// on. When another one takes it over, the player here hears of it.
#pragma once

#include "engine/core/Routine.h"

#include <string>

class MultipleLoginCheckHelper : public Component {
public:
	// As the row "deviceid" holds it.
	static std::string DeviceId();

	void OnPlayfabLoginDone() { waiting.Stop(), waiting = WaitForGamePlayScene(); }
	void ShowLoginElsewhere(std::function<void()> onRetry);

private:
	Routine WaitForGamePlayScene();

	Routine waiting;
};
