// Holds the ways to sign in and knows who is signed in. Start-up waits until each has tried to sign in without a question,
// but never long: the game can always be played.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "services/backend/BaseLogin.h"

#include <map>

class LoginManager : public Manager<LoginManager> {
public:
	// The player has signed in while the game runs.
	static inline Signal<LoginType> onLogin;

	void OnCreate() override;

	static bool IsLoggedIn(LoginType loginType);
	// Answers at once for who is signed in.
	static void Login(LoginType loginType, BaseLogin::Answer onLoginDone);
	static void LogOut(LoginType loginType);
	// Empty if there is none.
	static std::string GetAccessToken(LoginType loginType);
	template <class T> static T* GetLogin(LoginType loginType) { return dynamic_cast<T*>(Find(loginType)); }

	// Those who were signed in at the start.
	const std::vector<LoginType>& LoggedInAccounts() const { return loggedInAccounts; }

private:
	static BaseLogin* Find(LoginType loginType);
	Routine Start();

	std::map<LoginType, BaseLogin*> logins;
	std::vector<LoginType> loggedInAccounts;
};
