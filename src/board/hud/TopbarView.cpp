/*
 * Puts the profile button, level and currency counters into the HUD, as far as the current mode
 * has them, and keeps them up to date. OnCreate builds the widgets and leaves a pointer null where
 * the mode lacks the thing; OnStart subscribes to the changes and applies the present state once.
 * The profile view calls back in here when the picture or the news change. A new level is
 * celebrated by a routine that waits for a quiet moment.
 */
#include "board/hud/TopbarView.h"

#include "board/cells/HowToGetKeysView.h"
#include "board/hands/InputManager.h"
#include "board/hud/LevelUpView.h"
#include "board/hud/PlayerProfileManager.h"
#include "board/hud/PlayerProfileView.h"
#include "board/items/WaitingReward.h"
#include "framework/Extension.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/Season.h"
#include "framework/data/DataManager.h"
#include "framework/hud/HudButton.h"
#include "framework/hud/HudLevel.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

// From a merge until its star has started.
static constexpr float starSeconds = 0.9f;

static std::string EnergyText(int value) {
	const int cap = GameMode::Current().energy->defaultValue;
	// With a cap of 100, a value of 80 reads "80/100". 120 gets the same form with the 120 in
	// green, and from 1000 on the cap is dropped.
	if (value <= cap)
		return fmt::format("{}/{}", value, cap);
	// There is no room for the cap beside it.
	const std::string plenty = fmt::format("<color=#9dff62>{}</color>", value);
	return value < 1000 ? fmt::format("{}/{}", plenty, cap) : plenty;
}

void TopbarView::OnCreate() {
	Manager::OnCreate();
	Hud& hud = *Hud::Instance();
	// Created in every mode, so the methods that set its picture and badge use it without a test.
	profileButton = hud.Add<HudButton>(Hud::Top, "settings", 0, "", 124.f);
	profileButton->onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<PlayerProfileView>(); });
	const GameMode& mode = GameMode::Current();
	if (mode.experience)
		level = hud.Add<HudLevel>(Hud::Top, "level", 10, *mode.experience, "xp");

	const auto add = [&](Hud::Row row, int order, Currency& currency, const char* place, const char* picture) {
		return hud.Add<HudCounter>(row, std::string(place) + "Counter", order, currency, place, picture);
	};
	coin = add(Hud::Top, 30, DataManager::Coin(), "coin", "coin");
	gems = add(Hud::Top, 40, DataManager::Gems(), "gems", "gem");
	// They open land of the main board.
	if (mode.kind == GameMode::MainBoard)
		keys = add(Hud::Tools, 0, DataManager::Keys(), "keys", "magic wand");

	// All that follows exists only with energy. The handlers that use the season frame and the
	// timer are subscribed in OnStart under the same condition.
	if (!mode.energy)
		return;
	// Made after the coins and gems, but its order of 20 is below their 30 and 40.
	energy = add(Hud::Top, 20, *mode.energy, "energy", "energy");
	energy->format = EnergyText;
	Panel* timer = Ui(*energy).Panel(Look::Counter).Size(130, 44).At(Anchor::Bottom, {20, 42}).Hidden();
	seasonFrame = Ui(*energy).Icon("outline").Fill(-6).Hidden();
	seasonFrame->tint = Color::Hex(0xffd23e);
	timerText = Ui(*timer).Text("", TextRole::Light).Size(112, 36);
}

void TopbarView::OnStart() {
	if (CurrencyTimeBase* currency = GameMode::Current().energy) {
		currency->onTimerTick.Add(this, [this](TimeSpan left) {
			// A tick shows the timer as well, so a countdown that was running before this
			// subscription still appears.
			ShowEnergyTime(true);
			timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(left));
		});
		currency->onTimerStartOrStop.Add(this, [this](bool isCounting, bool) { ShowEnergyTime(isCounting); });
		Season::onChange.Add(this, &TopbarView::OnSeasonChange);
		// The event only tells of later changes, so the present state is applied by hand.
		OnSeasonChange(Season::isActive, Season::isPassHeld);
	}
	if (keys)
		keys->onClick.Add(this, [] {
			if (!UsefulRewards::AreKeysNeeded())
				return ToastMessageView::Tell("You have wands for all the land there is.");
			GameplayUIManager::Instance()->ShowView<HowToGetKeysView>();
		});
	// A mode with its own experience has its own level; any other mode follows the player's level
	// from DataManager.
	const XP* experience = GameMode::Current().experience;
	(experience ? *experience->level : DataManager::Level()).onCurrencyChange.Add(this, &TopbarView::CheckLevelChange);
	SetAdvice();
	ShowProfilePicture();
	SetSettingRedNotification();
}

static std::string EnergyAdvice() {
	// Needs a mode with energy, which holds because SetAdvice hands this function only to an
	// existing energy counter.
	const CurrencyTimeBase& energy = *GameMode::Current().energy;
	if (energy.Value() >= energy.defaultValue)
		return Localized::Translate("You are full of energy!");
	return Localized::Translate("Next energy in {0}", {Extension::FormateTimeSpan(energy.TimeToNext())});
}

void TopbarView::SetAdvice() {
	const auto say = [](HudCounter* counter, const char* term) {
		// The advice is a function, not a finished text, so it is translated when it is asked for.
		if (counter)
			counter->advice = [term] { return Localized::Translate(term); };
	};
	if (level)
		level->advice = [experience = GameMode::Current().experience] {
			// A target of 0 means that there is no further level to reach.
			return Localized::Translate(experience->TergetXp() > 0 ? "Merge things and clear land to reach the next level!" : "Highest Level");
		};
	if (energy)
		energy->advice = EnergyAdvice;
	say(coin, "Merge the coins on your land, then tap them!");
	say(gems, "Gems hide in chests and under the mist.");
}

void TopbarView::ShowEnergyTime(bool isCounting) {
	// The label's parent is the small panel that OnCreate hid, so background and text go together.
	timerText->Object().Parent()->SetActive(isCounting);
}

// The pass raises the cap of the main board's energy.
void TopbarView::OnSeasonChange(bool isActive, bool isPassHeld) {
	seasonFrame->Object().SetActive(isActive && isPassHeld && GameMode::Current().kind == GameMode::MainBoard);
	// Draws the number anew, since the cap in it may have changed while the value didn't.
	energy->Refresh();
}

void TopbarView::ShowProfilePicture() {
	profileButton->icon->SetPicture(PlayerProfileManager::GetCurrentPictureConfig().GetSprite());
}

void TopbarView::SetSettingRedNotification() {
	profileButton->badge->ShowRedNotificationIcon(PlayerProfileView::HasNews());
}

void TopbarView::CheckLevelChange(int newLevel) {
	Celebrate(newLevel);
	SetSettingRedNotification();
}

// First the player sees the merge that earned it, and its star land. A hand on the board isn't disturbed.
Routine TopbarView::Celebrate(int newLevel) {
	// Counted up before the first wait, so the celebration is counted during the delay too, not
	// just once the view is open. Two levels in quick succession make it 2, and each callback
	// takes off one.
	++celebrations;
	co_await Seconds(starSeconds);
	const InputManager* input = InputManager::Instance();
	// Looks again every frame, as either can begin anew: another star may take off, or the finger
	// may come down, while the other is waited for.
	while ((level && level->IsFlying()) || (input && input->IsMouseDown()))
		co_await NextFrame();
	LevelUpView* view = GameplayUIManager::Instance()->GetView<LevelUpView>();
	view->Show(newLevel, [this] {
		--celebrations;
		// Left to the view's callback, so the level counter moves on only when the celebration
		// reports back.
		if (level)
			level->ShowNextLevel();
	});
}
