// Signs the player in with a Google account. The code that proves it to the back end lies in the protected store.
#pragma once

#include "engine/store/Json.h"
#include "services/backend/BaseLogin.h"

struct GoogleSignInConfig {
	bool isActive = true;
	// As the level is stored; the player sees one more.
	int unlockLevel = 1;
};
JSON_FIELDS(GoogleSignInConfig, isActive, unlockLevel)

class GoogleLogin : public BaseLogin {
public:
	GoogleSignInConfig googleSignInConfig;

	// Who has signed in here before gets a fresh code, and start-up waits for it.
	void Init(Answer onInitDone) override;
	void Login(Answer onLogin) override { SignIn(std::move(onLogin)); }
	void Logout() override;
	std::string GetAccessToken() const override;

	bool IsGoogleSignInActive() const { return googleSignInConfig.isActive; }
	bool IsPlayerAtRequiredLevel() const;
	// The name of the Google account.
	static std::string GoogleID();
	// This device has signed in with Google before.
	static bool IsFirstTimeGoogleSignIn();
	static void SetFirstTimeGoogleSignIn(bool signedIn);

private:
	// Asks again by itself, up to three times in a run. The answer is the last one's.
	void SignIn(Answer onLogin);

	int signInCount = 0;
};
