// Stands in for the platform's sign-in with a Google account. Whoever uses this computer is the person who signs in.
#pragma once

#include "engine/store/StandIn.h"

#include <functional>
#include <string>

struct GoogleSignIn {
	struct User {
		// Proves to the back end who it is. A secret.
		std::string serverAuthCode;
		std::string displayName, pictureUrl;
	};

	static StandIn service;
	// Another person, for tests.
	static std::function<User()> currentUser;

	// None if it failed or was refused.
	static void Authenticate(std::function<void(const User*)> answer);
};
