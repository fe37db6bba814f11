// Where the player signs in with Google, signs out, or gets back progress from an account.
#pragma once

#include "framework/views/PopupView.h"

class LoginView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	// To restore progress, only an account that exists already is taken.
	void Show(bool isRestoreProgress);

	// The way here from the settings and the main screen: opens the view, or says what is missing for it. A choice between
	// two states of the game that still waits comes first.
	static void Open(bool isRestoreProgress = false);

private:
	void SetGoogleButton();
	void LoginWithGoogle();
	void GoogleLoginRetry();
	void GoogleLoginDone(bool success);
	void PlayfabGoogleLoginDone(bool success);
	void AskToLogOut();
	void OfferRetry(const char* message);

	Button* googleButton = nullptr;
	Label* saveBottomTitleText = nullptr;
	bool isRestoreProgress = false;
};
