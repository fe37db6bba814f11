/*
 * Gets a user from GoogleSignIn, keeps the code in CredentialStore, and puts the name, the
 * picture's address and the sign-in flag into the main StoredSettings. Both Init and Login go
 * through SignIn, which retries by itself and answers its caller once it succeeds or gives up. The
 * remote config read in Init decides whether signing in is on, so Init has to run before the rest
 * is asked.
 */
#include "services/backend/GoogleLogin.h"

#include "engine/core/InTime.h"
#include "engine/core/Log.h"
#include "engine/store/StoredSettings.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/data/DataManager.h"
#include "services/backend/CredentialStore.h"
#include "services/backend/GoogleSignIn.h"

static const char* const GOOGLE_ID = "GOOGLE_ID";
static const char* const GOOGLE_AccessToken = "GOOGLEAccessToken";
static const char* const GOOGLE_USER_PROFILE_PICTURE_URL = "GoogleUserProfilePictureUrl";
static const char* const firstTimeGoogleSignIn = "firstTimeGoogleSignIn";

static constexpr int mostSignIns = 3;
static constexpr float longestWait = 20;
static constexpr int renewalLevel = 2;

std::string GoogleLogin::GetAccessToken() const { return CredentialStore::Get(GOOGLE_AccessToken); }
std::string GoogleLogin::GoogleID() { return StoredSettings::Main().GetString(GOOGLE_ID); }
bool GoogleLogin::IsFirstTimeGoogleSignIn() { return StoredSettings::Main().GetInt(firstTimeGoogleSignIn) == 1; }
void GoogleLogin::SetFirstTimeGoogleSignIn(bool signedIn) {
	StoredSettings::Main().SetInt(firstTimeGoogleSignIn, signedIn);
}

bool GoogleLogin::IsPlayerAtRequiredLevel() const {
	return DataManager::Level().Value() >= googleSignInConfig.unlockLevel;
}

void GoogleLogin::Init(Answer onInitDone) {
	loginState = LoginState::LoggedOut;
	// Without a remote config signing in is off, although the struct's own default is on.
	googleSignInConfig = FirebaseRemoteConfig::GetRemoteData("GoogleSignInConfig", GoogleSignInConfig{.isActive = false});
	if (IsGoogleSignInActive() && IsFirstTimeGoogleSignIn() && DataManager::Level().SavedValue() >= renewalLevel)
		SignIn(std::move(onInitDone));
	else
		onInitDone(true);
}

void GoogleLogin::SignIn(Answer onLogin) {
	if (!IsGoogleSignInActive())
		return onLogin(false);
	++signInCount;
	const auto onAnswer = [this, onLogin](const GoogleSignIn::User* user) {
		if (!user) {
			LogError("Google Failed to Authorize your login");
			// The count covers the whole run: if attempts one and two fail they ask again, a
			// failed third answers false, and a later attempt that fails answers false at once.
			return signInCount < mostSignIns ? SignIn(onLogin) : onLogin(false);
		}
		Log("Google Signed In");
		CredentialStore::Set(GOOGLE_AccessToken, user->serverAuthCode);
		StoredSettings::Main().SetString(GOOGLE_ID, user->displayName);
		StoredSettings::Main().SetString(GOOGLE_USER_PROFILE_PICTURE_URL, user->pictureUrl);
		SetFirstTimeGoogleSignIn(true);
		loginState = LoginState::LoggedIn;
		onLogin(true);
	};
	// No answer within 20 seconds counts as a null user, and so as a failed attempt.
	GoogleSignIn::Authenticate(InTime(*this, longestWait, onAnswer, static_cast<const GoogleSignIn::User*>(nullptr)));
}

void GoogleLogin::Logout() {
	BaseLogin::Logout();
	CredentialStore::Set(GOOGLE_AccessToken, "");
	StoredSettings::Main().Delete(GOOGLE_ID);
	StoredSettings::Main().Delete(GOOGLE_USER_PROFILE_PICTURE_URL);
}
