/*
 * Answers a sign-in through the StandIn service, with a user made from the USER environment
 * variable, or "Player" if that is unset or empty.
 */
#include "services/backend/GoogleSignIn.h"

#include <cstdlib>

static GoogleSignIn::User UserOfThisComputer() {
	const char* name = std::getenv("USER");
	const std::string user = name && *name ? name : "Player";
	return {"code of " + user, user, ""};
}

StandIn GoogleSignIn::service;
std::function<GoogleSignIn::User()> GoogleSignIn::currentUser = UserOfThisComputer;

void GoogleSignIn::Authenticate(std::function<void(const User*)> answer) {
	service.Answer([answer = std::move(answer)](bool reached) {
		const User user = reached ? currentUser() : User();
		// Points to a local: whoever answers must copy what it wants to keep.
		answer(reached ? &user : nullptr);
	});
}
