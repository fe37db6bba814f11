// The player's name and picture, the settings, and the ways to all that is about the game rather than in it.
#pragma once

#include "framework/views/PopupView.h"

class ExclamationMarkAnimationView;

class PlayerProfileView : public PopupView {
public:
	// What floors above add, such as the sign-in. To be filled before the first board is built.
	struct Link {
		std::string label;
		std::function<void()> action;
	};
	static inline std::vector<Link> links;

	void Build() override;
	void Show(std::function<void()> action = {}, bool isForceShow = false) override;

	// The player hasn't been told yet that there is a community.
	static bool HasNews();
	// Shows the chosen picture, here and on the main screen.
	void UpdatePlayerProfilePicture(int index);

private:
	Toggle* AddToggle(Ui rows, const std::string& picture, const std::string& label);
	void SetBadges();
	void OnUsernameChange(const std::string& name);
	void OnCopyButtonClick();
	void OnLanguageButtonClick();
	void OnCommunityButtonClick();
	void OnCurrencyCollectButtonClick(bool on);

	Icon* userPictureImage = nullptr;
	InputField* usernameInputField = nullptr;
	Label* userIdText = nullptr;
	Button* copyButton = nullptr;
	Toggle *sound = nullptr, *music = nullptr, *notification = nullptr, *currencyCollect = nullptr;
	ExclamationMarkAnimationView *languageRedNotification = nullptr, *communityRedNotification = nullptr;
};
