// Lets content speak of what the game may not have yet, or what the player gets no more: a quest or task names what it
// needs, and waits until that is there. It is passed over when nobody gives that any more, such as parts for castles when all
// are complete.
#pragma once

#include <string>

struct FeatureCheck {
	// A chain by one of its items ("Mines 0"), or a place of the Hud ("market"). Nothing is always there.
	static bool IsThere(const std::string& needs);
};
