// Keeps what proves who the player is: login tokens. They lie in a file of their own that only the player can read, apart
// from the saved game, its export and the logs.
#pragma once

#include <string>

struct CredentialStore {
	// Empty if there is none.
	static std::string Get(const std::string& key);
	// An empty text deletes.
	static void Set(const std::string& key, const std::string& secret);
};
