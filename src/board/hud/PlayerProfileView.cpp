/*
 * Builds the settings popup and keeps its widgets in step with what is stored. Build creates the
 * widgets and ties each to its handler; Show then fills them from the managers, so nothing that is
 * shown there is kept in the view itself. Handlers write to the managers first and then read back
 * what the widgets should show. The red marks depend on flags that opening the popup or the
 * language list sets, so SetBadges has to run after such a flag changes.
 */
#include "board/hud/PlayerProfileView.h"

#include "board/hud/CommunityView.h"
#include "board/hud/CreditView.h"
#include "board/hud/PlayerProfileManager.h"
#include "board/hud/ProfilePictureSelectionPopup.h"
#include "board/hud/TopbarView.h"
#include "engine/app/Clipboard.h"
#include "engine/store/StoredSettings.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GamePlaySettingManager.h"
#include "framework/GameSettings.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/LanguageSelectionHelper.h"
#include "framework/OpenPage.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/LanguageSelectionView.h"
#include "framework/views/Localized.h"
#include "framework/views/MessageView.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "services/ReviewAndHelpManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/LoginView.h"
#include "services/backend/PlayfabManager.h"

// What is left between the two side margins; the widths of the rows and columns below are derived
// from it.
static constexpr float width = 940, room = width - 2 * Theme::margin;
static constexpr const char *noUserId = "NONE", *newsSeenKey = "isProfileNewsSeen";

static void Report(const std::string& setting) {
	AnalyticsEventManager::LogEvent("SettingButton_Data", {{"ButtonName_", setting}});
}

static bool IsLanguageNew() {
	// Both must hold: the language list was never opened from here, and the remote configuration
	// has localization switched on.
	return !LanguageSelectionHelper::IsShowLanguageSelectionView() && FirebaseRemoteConfig::IsFeatureEnable("localizationEnable");
}

bool PlayerProfileView::HasNews() {
	// This drives the mark on the main screen and ends with the first opening of the popup, as
	// Show sets the key. The badge on the Community button asks IsNew alone, so it can outlast
	// this one.
	return CommunityView::IsNew() && StoredSettings::Main().GetInt(newsSeenKey) == 0;
}

Toggle* PlayerProfileView::AddToggle(Ui rows, const std::string& picture, const std::string& label) {
	// Filled inside the lambda, which captures it by reference. That works only because With runs
	// the lambda before it returns; the callers use the result at once.
	Toggle* toggle = nullptr;
	rows.Panel(Look::Card).Size(room, 118).Named(label).With([&](Ui row) {
		row.Icon(picture).Size(76, 76).At(Anchor::Left, {28, -2});
		row.Text(label, TextRole::Heading).Do(Localized::Add).Size(room - 360, 70).At(Anchor::Left, {128, -2})->align = Align::Left;
		toggle = row.Toggle().At(Anchor::Right, {-26, -2});
	});
	return toggle;
}

void PlayerProfileView::Build() {
	BuildPopup(width, 1400, "Settings").With([this](Ui panel) {
		Button* picture = panel.Button("", ButtonRole::Ghost).Named("ProfileButton").Size(220, 220).At(Anchor::TopLeft, {Theme::margin, 120});
		userPictureImage = Ui(*picture).Icon("").Size(164, 164).At(Anchor::Center, {0, -8});
		Ui(*picture).Icon("✏️").Size(60, 60).At(Anchor::BottomRight, {6, 2});
		picture->onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<ProfilePictureSelectionPopup>(); });

		usernameInputField = panel.Input("", 15).Size(room - 250, 118).At(Anchor::TopRight, {-Theme::margin, 126});
		usernameInputField->onDone.Add(this, &PlayerProfileView::OnUsernameChange);
		// The picture button takes 220 and a gap of 30, which makes the 250 on the left. The 130
		// on the right is for the copy button, which is 110 wide, and a gap of 20.
		userIdText = panel.Text("", TextRole::Small).Size(room - 250 - 130, 70).At(Anchor::TopLeft, {Theme::margin + 250, 262});
		userIdText->align = Align::Left;
		copyButton = panel.Button("📋", ButtonRole::Ghost).Named("CopyButton").Size(110, 90).At(Anchor::TopRight, {-Theme::margin, 252});
		copyButton->onClick.Add(this, &PlayerProfileView::OnCopyButtonClick);

		panel.List(Axis::Vertical, 16).Size(room + 30, 960).At(Anchor::Top, {0, 372}).With([this](Ui rows) {
			sound = AddToggle(rows, "🔊", "Sound");
			sound->onChange.Add(this, [](bool on) {
				SoundManager::Instance()->SetSFXVolume(on);
				Report(on ? "SoundOn" : "SoundOff");
			});
			music = AddToggle(rows, "🎵", "Music");
			music->onChange.Add(this, [](bool on) {
				SoundManager::Instance()->SetMusicVolume(on);
				Report(on ? "MusicOn" : "MusicOff");
			});
			notification = AddToggle(rows, "🔔", "Notifications");
			notification->onChange.Add(this, [](bool on) {
				GamePlaySettingManager::SetNotificationOn(on);
				Report(on ? "NotificationOn" : "IsNotificationOff");
			});
			currencyCollect = AddToggle(rows, "coin", "Ask before collecting");
			currencyCollect->onChange.Add(this, &PlayerProfileView::OnCurrencyCollectButtonClick);

			rows.Grid(2, 20).With([this](Ui grid) {
				const auto add = [&](const std::string& label, ButtonRole role, std::function<void()> action) {
					// Two buttons and the grid's gap of 20 between them fill the room exactly.
					Button* button = grid.Button(label, role).Do(Localized::Add).Size((room - 20) / 2, 126);
					button->onClick.Add(this, std::move(action));
					return button;
				};
				const auto addBadge = [](Button* button) -> ExclamationMarkAnimationView* {
					// The badge overlaps the corner of its button, so touches have to pass through
					// it to reach the button.
					return Ui(*button).Add<ExclamationMarkAnimationView>("Badge").At(Anchor::TopRight, {24, -24}).LetsTouchThrough();
				};
				add("Your Account", ButtonRole::Secondary, [] { LoginView::Open(); });
				languageRedNotification = addBadge(add("Language", ButtonRole::Secondary, [this] { OnLanguageButtonClick(); }));
				communityRedNotification = addBadge(add("Community", ButtonRole::Secondary, [this] { OnCommunityButtonClick(); }));
				add("Help", ButtonRole::Secondary, [] { ReviewAndHelpManager::Instance()->OpenHelp(); });
				add("Rate us", ButtonRole::Secondary, [] { ReviewAndHelpManager::Instance()->StartReview(); });
				// Read while building, so a link that is added later doesn't show up in a popup
				// that is already built. The action is copied into the button, which leaves the
				// shared list whole for the next board.
				for (const Link& link : links)
					add(link.label, ButtonRole::Secondary, link.action);
				add("Credits", ButtonRole::Ghost, [] { GameplayUIManager::Instance()->ShowView<CreditView>(); });
				add("Privacy Policy", ButtonRole::Ghost, [] { OpenPage(Constant::PrivacyPolicyLink); });
			});
			rows.Text("v" + GameSettings::Get().applicationVersion, TextRole::Small);
		});
	});
}

void PlayerProfileView::Show(std::function<void()> action, bool) {
	// The filling is handed to the base as its callback. Action is captured by copy, so it stays
	// valid however late the base calls it.
	PopupView::Show([=, this] {
		userPictureImage->SetPicture(PlayerProfileManager::GetCurrentPictureConfig().GetSprite());
		usernameInputField->SetText(PlayerProfileManager::Username());
		userIdText->SetText("UserID: " + (PlayfabManager::IsLoggedIn() ? PlayfabManager::playfabId : noUserId));
		// Without a login there is no ID worth copying: the label says NONE and the button is
		// hidden.
		copyButton->Object().SetActive(PlayfabManager::IsLoggedIn());
		sound->SetOn(SoundManager::IsSoundOn());
		music->SetOn(SoundManager::IsMusicOn());
		notification->SetOn(GamePlaySettingManager::IsNotificationOn());
		currencyCollect->SetOn(GamePlaySettingManager::IsCurrencyCollectOn());
		if (action)
			action();
		// Has to come before SetBadges: that makes the top bar ask HasNews again, which would
		// still be true without the stored 1.
		if (HasNews())
			StoredSettings::Main().SetInt(newsSeenKey, 1);
		SetBadges();
	});
}

void PlayerProfileView::SetBadges() {
	// The two badges in the popup and the mark on the main screen are set together, so that they
	// can't disagree. The top bar is skipped if there is none.
	languageRedNotification->ShowRedNotificationIcon(IsLanguageNew());
	communityRedNotification->ShowRedNotificationIcon(CommunityView::IsNew());
	if (TopbarView* topBar = TopbarView::Instance())
		topBar->SetSettingRedNotification();
}

void PlayerProfileView::UpdatePlayerProfilePicture(int index) {
	PlayerProfileManager::SetCurrentPictureConfig(index);
	// Read back through the manager instead of taken from the index, so an index outside the list
	// shows the first picture here, just as it will on the next opening.
	userPictureImage->SetPicture(PlayerProfileManager::GetCurrentPictureConfig().GetSprite());
	if (TopbarView* topBar = TopbarView::Instance())
		topBar->ShowProfilePicture();
}

void PlayerProfileView::OnUsernameChange(const std::string& name) {
	PlayerProfileManager::SetUsername(name);
	// Puts what was really kept into the field: typed spaces around the name disappear, and after
	// a blank entry the former name comes back.
	usernameInputField->SetText(PlayerProfileManager::Username());
}

void PlayerProfileView::OnCopyButtonClick() {
	if (CopyToClipboard(PlayfabManager::playfabId))
		ToastMessageView::Tell("Copy successfully");
}

void PlayerProfileView::OnLanguageButtonClick() {
	LanguageSelectionView* languages = GlobalUIManager::Instance()->GetView<LanguageSelectionView>();
	// Leaves before the flag is set, so a tap that only got the toast doesn't count as having seen
	// the languages.
	if (!languages || !FirebaseRemoteConfig::IsFeatureEnable("localizationEnable"))
		return ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
	languages->Show();
	// Set before SetBadges, which reads it through IsLanguageNew and then takes the mark off the
	// button.
	LanguageSelectionHelper::SetIsShowLanguageSelectionView(true);
	SetBadges();
}

void PlayerProfileView::OnCommunityButtonClick() {
	GameplayUIManager::Instance()->ShowView<CommunityView>();
	// Asked again once the view is opened, so that the badge follows what IsNew says by then.
	SetBadges();
}

// Whoever switches the question off may collect something by mistake, and is told so.
void PlayerProfileView::OnCurrencyCollectButtonClick(bool on) {
	Report(on ? "CurrencyCollectOff" : "CurrencyCollectOn");
	if (on)
		return GamePlaySettingManager::SetCurrencyCollectOn(true);
	// The toggle has already flipped to off by the player's tap, while the setting is still on. It
	// goes back to on until the player answers Yes; No has no action, so it leaves both as they
	// were.
	currencyCollect->SetOn(true);
	GameplayUIManager::Instance()->GetView<MessageView>()->Show(
			"Collection Confirmation", "Collection Confirmation Dic", true,
			{{MessageView::BlueButton, Localized::Translate("No")},
			 {MessageView::GreenButton, Localized::Translate("Yes"), [this] {
				  // Only here does the setting change, and the toggle follows it.
				  GamePlaySettingManager::SetCurrencyCollectOn(false);
				  currencyCollect->SetOn(false);
			  }}},
			{}, true);
}
