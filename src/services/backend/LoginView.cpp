/*
 * Leads the player through signing in as a chain of callbacks: LoginWithGoogle, then LoginManager
 * for the Google part, then PlayfabManager for the account. A normal sign-in logs in to the
 * account, while restoring only checks that one exists and undoes the Google sign-in if not. Both
 * ways end in PlayfabGoogleLoginDone on success, and the retry button of OfferRetry starts the
 * chain again. The connecting screen goes up in GoogleLoginRetry, and each way out has to take it
 * down.
 */
#include "services/backend/LoginView.h"

#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/InGameLoadingView.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/views/ToastMessageView.h"
#include "services/backend/GoogleLogin.h"
#include "services/backend/LoginManager.h"
#include "services/backend/LoginSuccessView.h"
#include "services/backend/PlayfabManager.h"

static void ShowConnecting() {
	GlobalUIManager::Instance()->GetView<InGameLoadingView>()->Show(Localized::Translate("Connecting Google"));
}

static void HideConnecting() { GlobalUIManager::Instance()->HideView<InGameLoadingView>(); }

static bool IsSignedIn() { return LoginManager::IsLoggedIn(LoginType::Google); }

static bool IsSignInOffered() {
	const GoogleLogin* google = LoginManager::GetLogin<GoogleLogin>(LoginType::Google);
	return google && google->IsGoogleSignInActive() && FirebaseRemoteConfig::IsFeatureEnable("LoginEnable");
}

void LoginView::Open(bool isRestoreProgress) {
	const GoogleLogin* google = LoginManager::GetLogin<GoogleLogin>(LoginType::Google);
	if (PlayfabManager::dataSyncNeed)
		return PlayfabManager::ShowChoice();
	// Past this check google isn't null, since IsSignInOffered has tested the same login; the
	// level check below relies on it.
	if (!IsSignInOffered())
		return ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
	if (!isRestoreProgress && GameMode::Current().InTutorial())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	// The stored level counts from zero, so an unlockLevel of 1 is announced as 2. Restoring skips
	// this check and the one before.
	if (!isRestoreProgress && !google->IsPlayerAtRequiredLevel())
		return ToastMessageView::Tell(ToastMessageConstant::UnlockAtLevel, {std::to_string(google->googleSignInConfig.unlockLevel + 1)});
	GameplayUIManager::Instance()->GetView<LoginView>()->Show(isRestoreProgress);
}

void LoginView::Build() {
	BuildPopup(900, 1040, "Your Account").With([this](Ui panel) {
		panel.Icon("cloud").Size(460, 316).At(Anchor::Top, {0, 110}).Do([](Icon& cloud) {
			MoveTo(cloud.Object(), cloud.Object().position + Vec3(0, 14), 2.6f).With(Ease::InOutSine).ThereAndBack().Repeat();
			cloud.tint = Color::Hex(0xdcecff);
			Ui(cloud).Icon("🌻").Size(150, 150).At(Anchor::Center, {0, 10});
		});
		saveBottomTitleText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 470}).Size(780, 200);
		panel.Text("A trial account: for now, its cloud floats on this computer only.", TextRole::Small).Do(Localized::Add)
				.At(Anchor::Bottom, {0, -246}).Size(700, 90);
		googleButton = panel.Button("", ButtonRole::Secondary).Named("GoogleButton").At(Anchor::Bottom, {0, -80}).Size(720, 150)
							   .OnClick(this, &LoginView::LoginWithGoogle);
	});
}

void LoginView::Show(bool newIsRestoreProgress) {
	Show([=, this] {
		// The mode is set before SetGoogleButton, which picks its text by it.
		isRestoreProgress = newIsRestoreProgress;
		SetGoogleButton();
	}, true);
}

void LoginView::SetGoogleButton() {
	const bool isSignedIn = IsSignedIn();
	googleButton->SetText(isSignedIn ? GoogleLogin::GoogleID() + "      " + Localized::Translate("Logout")
									 : Localized::Translate("Sign-in With Google"));
	saveBottomTitleText->SetText(Localized::Translate(
			isSignedIn		  ? "The clouds keep a copy of your garden."
			: isRestoreProgress ? "Have you played before? Sign in, and your garden comes back."
							  : "Sign in, and the clouds keep a copy of your garden. Wherever you sign in again, it comes back."));
}

// ---- Signing in ----

void LoginView::LoginWithGoogle() {
	if (!IsSignInOffered())
		return ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
	// The same button signs in and out; the state at the moment of the click decides, not the
	// label.
	if (IsSignedIn())
		return AskToLogOut();
	GoogleLoginRetry();
}

void LoginView::GoogleLoginRetry() {
	ShowConnecting();
	// After a failure on the server's side the Google login is still signed in, so a retry gets
	// true at once and goes straight on to the account. WhileAlive ties the answer to this view's
	// life.
	LoginManager::Login(LoginType::Google, WhileAlive(this, [this](bool success) { GoogleLoginDone(success); }));
}

void LoginView::GoogleLoginDone(bool success) {
	if (!success) {
		HideConnecting();
		return OfferRetry("Google login Fail");
	}
	if (!isRestoreProgress)
		return PlayfabManager::Instance()->LoginWithGooglePlayFab(
				WhileAlive(this, [this](bool loggedIn) { PlayfabGoogleLoginDone(loggedIn); }));

	PlayfabManager::Instance()->CheckAccountExistsInPlayfab(WhileAlive(this, [this](bool exists) {
		if (exists)
			return PlayfabGoogleLoginDone(true);
		HideConnecting();
		// LogOut clears the token but leaves this flag set, and with the flag GoogleLogin::Init
		// could sign in again at the next start. Both have to go before SetGoogleButton, which
		// then shows the sign-in text.
		GoogleLogin::SetFirstTimeGoogleSignIn(false);
		LoginManager::LogOut(LoginType::Google);
		SetGoogleButton();
		GameplayUIManager::Instance()->GetView<MessageView>()->Show(
				"Login Failed", "Could not find your account. Please verify your login ID and try again.", true,
				{{MessageView::BlueButton, Localized::Translate("OK"), [this] { Hide(); }}}, {}, true);
	}));
}

void LoginView::PlayfabGoogleLoginDone(bool success) {
	// Comes before the check of the result: the Google part has succeeded by now, so the button's
	// text has changed even if the server failed.
	HideConnecting();
	SetGoogleButton();
	if (!success)
		return OfferRetry("Server Connection Fail");
	Hide();
	GameplayUIManager::Instance()->ShowView<LoginSuccessView>();
}

void LoginView::OfferRetry(const char* message) {
	GameplayUIManager::Instance()->GetView<MessageView>()->Show(
			"Google", message, true, {{MessageView::BlueButton, Localized::Translate("Retry"), [this] { GoogleLoginRetry(); }}}, {}, true);
}

void LoginView::AskToLogOut() {
	// Nothing is signed out until the player confirms; "No" carries no action.
	GameplayUIManager::Instance()->GetView<MessageView>()->Show(
			"Confirm", "Are you sure?", true,
			{{MessageView::RedButton, Localized::Translate("OK"), [this] {
				  Hide();
				  PlayfabManager::Instance()->OnLogout();
			  }},
			 {MessageView::BlueButton, Localized::Translate("No")}},
			{}, true);
}
