/*
 * Draws two cards from one recipe, AddSide, and keeps pointers to their labels so that Fill can
 * write new figures at each showing. Show takes the device's figures from DataManager and the
 * account's from PlayfabManager. A button doesn't carry out the choice itself: it hands the
 * matching action on to ProgressOverrideView. Build must have run before Show's lambda does, since
 * that writes into the widgets.
 */
#include "services/backend/DataSyncView.h"

#include "engine/core/Clock.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "services/backend/PlayfabManager.h"
#include "services/backend/ProgressOverrideView.h"

void DataSyncView::Build() {
	BuildPopup(980, 1370, "Which garden is yours?").With([this](Ui panel) {
		question = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 110}).Size(840, 170);
		panel.Row(30).At(Anchor::Top, {0, 300}).With([this](Ui row) {
			local = AddSide(row, "LocalSide", "This device", "📱", &DataSyncView::OnLocalButton);
			cloud = AddSide(row, "CloudSide", "Your Account", "cloud", &DataSyncView::OnCloudButton);
		});
	});
}

DataSyncView::Side DataSyncView::AddSide(Ui row, const char* name, const char* title, const char* picture,
										 void (DataSyncView::*choose)()) {
	// The lambda fills side by reference; it is then returned by value, which copies only the
	// pointers to the widgets.
	Side side;
	side.card = row.Panel(Look::Card).Size(420, 980).Named(name).With([&](Ui card) {
		card.Icon(picture).Size(170, 150).At(Anchor::Top, {0, 24});
		card.Text(title, TextRole::Heading).Do(Localized::Add).At(Anchor::Top, {0, 184}).Size(380, 60);
		side.levelText = card.Text("", TextRole::Heading).Named("Level").At(Anchor::Top, {0, 262}).Size(370, 74);
		const auto line = [&](const char* what, float top) -> Label* {
			return card.Text("", TextRole::Body).Named(what).At(Anchor::Top, {0, top}).Size(370, 60);
		};
		side.xpText = line("XP", 346);
		side.coinText = line("Coins", 420);
		side.gemsText = line("Gems", 494);
		side.keyText = line("Keys", 568);
		side.lastPlayedText = card.Text("", TextRole::Small).Named("LastPlayed").At(Anchor::Top, {0, 656}).Size(370, 100);
		card.Button("Choose").Do(Localized::Add).At(Anchor::Bottom, {0, -34}).Size(330, 136).OnClick(this, choose);
	});
	return side;
}

void DataSyncView::Show(Action newOnCloudSave, Action newOnLocalSave, bool isShowLocalDataSlot, bool isForceShow) {
	// The arguments are captured by value, so they outlive the call, and the figures are read when
	// the lambda runs, not when Show is called.
	Show([=, this] {
		onCloudSave = newOnCloudSave;
		onLocalSave = newOnLocalSave;
		local.card->Object().SetActive(isShowLocalDataSlot);
		question->SetText(Localized::Translate(
				isShowLocalDataSlot ? "Your account remembers other progress than this device. Which one do you want to go on with?"
									: "Your account remembers this garden. Do you want to go on with it?"));
		Fill(local, DataManager::Instance()->GetCurrencyData(), Localized::Translate("Played just now"));

		// Whole spans of 24 hours, cut down, not calendar days: 20 hours give 0 and "today", 30
		// give 1 and "yesterday", 50 give "2 days ago".
		const int days = int((Clock::Now() - PlayfabManager::lastLoginTime).TotalDays());
		Fill(cloud, PlayfabManager::Instance()->GetData<CurrencyDataConfig>("Currency"),
			 Localized::Translate(days > 1 ? "Played {0} days ago" : days > 0 ? "Played yesterday" : "Played today", {std::to_string(days)}));
	}, isForceShow);
}

void DataSyncView::Fill(const Side& side, const CurrencyDataConfig& data, const std::string& lastPlayed) {
	// Levels are stored from zero: a stored 4 is shown as 5.
	side.levelText->SetText(fmt::format("{} {}", Localized::Translate("Level"), data.level + 1));
	side.xpText->SetText(fmt::format("{} {}", Constant::XPIcon, data.xp));
	side.coinText->SetText(fmt::format("{} {}", Constant::CoinIcon, data.coin));
	side.gemsText->SetText(fmt::format("{} {}", Constant::GemsIcon, data.gems));
	side.keyText->SetText(fmt::format("{} {}", Constant::KeyIcon, data.key));
	side.lastPlayedText->SetText(lastPlayed);
}

void DataSyncView::OnCloudButton() {
	// True stands for the account's side, false in OnLocalButton for the device's.
	GameplayUIManager::Instance()->GetView<ProgressOverrideView>()->Show(true, onCloudSave);
}

void DataSyncView::OnLocalButton() {
	GameplayUIManager::Instance()->GetView<ProgressOverrideView>()->Show(false, onLocalSave);
}
