// Points at a button of the main screen, once the tutorial and the first level are over, until the player has pressed
// it for the first time.
#pragma once

#include "engine/core/Routine.h"

#include <string>

class FirstTimeArrow : public Component {
public:
	// Remembers the press under that key of the store.
	explicit FirstTimeArrow(std::string key) : key(std::move(key)) {}

	void OnStart() override;

private:
	Routine Show();

	std::string key;
};
