/*
 * Start makes two passes over the logins: first Init on each in turn, then ExpressLogin, which
 * settles from the kept token who counts as signed in. OnLoadingDone follows in either case, so a
 * failed sign-in doesn't hold up the game. The static calls look the login up through Find and
 * cope with a missing manager or type.
 */
#include "services/backend/LoginManager.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "services/backend/GoogleLogin.h"

static constexpr double longestWait = 5;

void LoginManager::OnCreate() {
	Manager::OnCreate();
	logins[LoginType::Google] = Object().AddComponent<GoogleLogin>();
	Start();
}

Routine LoginManager::Start() {
	for (const auto& [type, login] : logins) {
		// Shared with the callback, since Init may answer after the five seconds are over:
		// GoogleLogin waits up to 20 for one attempt.
		const auto isReady = std::make_shared<bool>(false);
		login->Init([isReady](bool) { *isReady = true; });
		const double until = Clock::RunningTime() + longestWait;
		while (!*isReady && Clock::RunningTime() < until)
			co_await NextFrame();
	}
	for (const auto& [type, login] : logins)
		login->ExpressLogin([this, type = type](bool success) {
			if (success)
				loggedInAccounts.push_back(type);
		});
	OnLoadingDone();
}

BaseLogin* LoginManager::Find(LoginType loginType) {
	if (!Instance())
		return nullptr;
	const auto found = Instance()->logins.find(loginType);
	return found == Instance()->logins.end() ? nullptr : found->second;
}

bool LoginManager::IsLoggedIn(LoginType loginType) {
	const BaseLogin* login = Find(loginType);
	return login && login->IsLoggedIn();
}

void LoginManager::Login(LoginType loginType, BaseLogin::Answer onLoginDone) {
	BaseLogin* login = Find(loginType);
	// An unknown type answers false, a login already signed in answers true, and neither fires
	// onLogin.
	if (!login || login->IsLoggedIn())
		return onLoginDone(login != nullptr);
	login->Login([loginType, onLoginDone = std::move(onLoginDone)](bool success) {
		if (success)
			onLogin(loginType);
		onLoginDone(success);
	});
}

void LoginManager::LogOut(LoginType loginType) {
	if (BaseLogin* login = Find(loginType))
		login->Logout();
}

std::string LoginManager::GetAccessToken(LoginType loginType) {
	const BaseLogin* login = Find(loginType);
	return login ? login->GetAccessToken() : std::string();
}
