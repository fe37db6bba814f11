// Who speaks to the player: the friends of the islands, and the old gnome who was there before them. Read from
// content/friends.json; the name of the entry is that of the friend's picture.
#pragma once

#include "engine/store/Json.h"

struct Friend {
	std::string name;
	// To whoever comes back after a night; one of these.
	std::vector<std::string> greetings;
	// What they say when something was done for them; one of these.
	std::vector<std::string> thanks;

	// A stranger without words if nobody has that name.
	static const Friend& Get(const std::string& picture);
};
JSON_FIELDS(Friend, name, greetings, thanks)
