// Has the hand point at a button, at each start of the game, once the tutorial is over and a level reached, until the player
// has pressed it for the first time.
#pragma once

#include "engine/core/Routine.h"

#include <string>

class FirstTimeArrow : public Component {
public:
	// Remembers the press under that key of the store.
	explicit FirstTimeArrow(std::string key, int level = 1) : key(std::move(key)), level(level) {}

	void OnStart() override;

private:
	Routine Show();

	std::string key;
	// As it is stored.
	int level;
	Routine showing;
};
