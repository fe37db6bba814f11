#include "board/hud/TopbarView.h"

#include "board/hud/LevelUpView.h"
#include "board/hud/PlayerProfileManager.h"
#include "board/hud/PlayerProfileView.h"
#include "framework/Extension.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/Season.h"
#include "framework/data/DataManager.h"
#include "framework/hud/HudButton.h"
#include "framework/hud/HudLevel.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

static std::string EnergyText(int value) {
	const int cap = DataManager::Energy().defaultValue;
	return value > cap ? fmt::format("<color=green>{}</color>/{}", value, cap) : fmt::format("{}/{}", value, cap);
}

void TopbarView::OnCreate() {
	Manager::OnCreate();
	Hud& hud = *Hud::Instance();
	profileButton = hud.Add<HudButton>(Hud::Top, "settings", 0, "", 124.f);
	profileButton->onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<PlayerProfileView>(); });
	level = hud.Add<HudLevel>(Hud::Top, "level", 10, DataManager::XP(), "xp", &VFXView::XpAnimation);

	const auto add = [&](Hud::Row row, const char* name, int order, Currency& currency, const char* picture, HudCounter::Flight flight) {
		HudCounter* counter = hud.Add<HudCounter>(row, std::string(name) + "Counter", order, currency, name, picture, flight);
		counter->isAddable = [] { return !onAddClick.Empty(); };
		counter->onClick.Add(this, [&currency] { onAddClick(&currency); });
		return counter;
	};
	energy = add(Hud::Top, "energy", 20, DataManager::Energy(), "energy", &VFXView::EnergyAnimation);
	coin = add(Hud::Top, "coin", 30, DataManager::Coin(), "coin", &VFXView::CoinAnimation);
	gems = add(Hud::Top, "gems", 40, DataManager::Gems(), "gem", &VFXView::GemsAnimation);
	keys = add(Hud::Tools, "keys", 0, DataManager::Keys(), "key", &VFXView::KeysAnimation);

	energy->format = EnergyText;
	Panel* timer = Ui(*energy).Panel(Look::Counter).Size(130, 44).At(Anchor::Bottom, {20, 42}).Hidden();
	timerText = Ui(*timer).Text("", TextRole::Light).Size(112, 36);
}

void TopbarView::OnStart() {
	CurrencyTimeBaseEnergy& energyCurrency = DataManager::Energy();
	energyCurrency.onTimerTick.Add(this, [this](TimeSpan left) {
		ShowEnergyTime(true);
		timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(left));
	});
	energyCurrency.onTimerStartOrStop.Add(this, [this](bool isCounting, bool) { ShowEnergyTime(isCounting); });
	Season::onChange.Add(this, [this](bool, bool) { energy->Refresh(); });
	DataManager::Level().onCurrencyChange.Add(this, &TopbarView::CheckLevelChange);
	ShowProfilePicture();
	SetSettingRedNotification();
}

void TopbarView::ShowEnergyTime(bool isCounting) {
	timerText->Object().Parent()->SetActive(isCounting);
}

void TopbarView::ShowProfilePicture() {
	profileButton->icon->SetPicture(PlayerProfileManager::GetCurrentPictureConfig().GetSprite());
}

void TopbarView::SetSettingRedNotification() {
	profileButton->badge->ShowRedNotificationIcon(PlayerProfileView::HasNews());
}

void TopbarView::CheckLevelChange(int newLevel) {
	UnlockRewards::GetUnlockReward(newLevel + 1).GiveReward();
	LevelUpView* view = GameplayUIManager::Instance()->GetView<LevelUpView>();
	if (!view)
		return level->ShowNextLevel(), void();
	view->Show(newLevel, [this] { level->ShowNextLevel(); });
}
