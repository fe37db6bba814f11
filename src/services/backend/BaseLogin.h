// A way to sign in that outlasts the run: its token is kept, so that the next start signs in without a question.
#pragma once

#include "engine/core/Component.h"

#include <functional>
#include <string>

enum class LoginType { DeviceId, Google, Apple };
enum class LoginState { LoggedIn, LoggedOut };

class BaseLogin : public Component {
public:
	using Answer = std::function<void(bool success)>;

	virtual void Init(Answer onInitDone) {
		loginState = LoginState::LoggedOut;
		onInitDone(true);
	}
	virtual void Login(Answer onLogin) = 0;
	// With the kept token, and without asking anybody.
	virtual void ExpressLogin(Answer onExpressLogin) {
		const bool isKnown = !GetAccessToken().empty();
		loginState = isKnown ? LoginState::LoggedIn : LoginState::LoggedOut;
		onExpressLogin(isKnown);
	}
	virtual void Logout() { loginState = LoginState::LoggedOut; }
	// A secret; empty while signed out.
	virtual std::string GetAccessToken() const = 0;

	bool IsLoggedIn() const { return loginState == LoginState::LoggedIn; }

protected:
	LoginState loginState = LoginState::LoggedOut;
};
