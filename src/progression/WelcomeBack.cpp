#include "progression/WelcomeBack.h"

#include "board/cells/AreaManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/TutorialProgress.h"
#include "progression/WelcomeBackView.h"

static const char* const lastPlayedKey = "lastPlayed";
static constexpr TimeSpan night = TimeSpan::FromHours(6);

static TimeSpan Away() {
	const DateTime now = TimeManager::Now();
	return now - FromText<DateTime>(PlayerPrefbsHelper::GetString(lastPlayedKey), now);
}

void WelcomeBack::OnStart() {
	HoldOthers(Away() >= night);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] {
		GreetAfter(Away());
		remembering = Remember();
	});
}

void WelcomeBack::HoldOthers(bool hold) {
	if (hold != std::exchange(holdsOthers, hold))
		BaseView::HoldQueue(hold);
}

void WelcomeBack::OnPause(bool paused) {
	if (!remembering.IsRunning())
		return;
	if (!paused)
		GreetAfter(Away());
	Save();
}

void WelcomeBack::Save() {
	PlayerPrefbsHelper::SetString(lastPlayedKey, ToText(TimeManager::Now()));
}

// Also for a game that ends without being told.
Routine WelcomeBack::Remember() {
	for (;;) {
		Save();
		co_await Seconds(60);
	}
}

void WelcomeBack::GreetAfter(TimeSpan away) {
	if (away < night || TutorialProgress::IsTutorialRunning())
		return HoldOthers(false);
	HoldOthers(true);
	onComeBack();
	greeting = Greet();
}

// What grew meanwhile is ripe by then, and a new day has begun.
Routine WelcomeBack::Greet() {
	co_await Seconds(0.5f);
	GameplayUIManager::Instance()->ShowView<WelcomeBackView>();
	HoldOthers(false);
}
