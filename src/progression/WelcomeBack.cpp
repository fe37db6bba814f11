#include "progression/WelcomeBack.h"

#include "board/cells/AreaManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/TutorialProgress.h"
#include "progression/WelcomeBackView.h"

static const char* const lastPlayedKey = "lastPlayed";

static TimeSpan Away() {
	const DateTime now = TimeManager::Now();
	return now - FromText<DateTime>(PlayerPrefbsHelper::GetString(lastPlayedKey), now);
}

void WelcomeBack::OnStart() {
	HoldOthers(Away() >= TimeManager::night);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] {
		GreetAfter(Away());
		TimeManager::onNewVisit.Add(this, [this] { GreetAfter(TimeManager::night); });
	});
}

void WelcomeBack::HoldOthers(bool hold) {
	if (hold != std::exchange(holdsOthers, hold))
		BaseView::HoldQueue(hold);
}

// Also for a game that ends without being told.
Routine WelcomeBack::Remember() {
	for (;;) {
		PlayerPrefbsHelper::SetString(lastPlayedKey, ToText(TimeManager::LastSeen()));
		co_await Seconds(60);
	}
}

void WelcomeBack::GreetAfter(TimeSpan away) {
	remembering.Stop();
	remembering = Remember();
	if (away < TimeManager::night || TutorialProgress::IsTutorialRunning())
		return HoldOthers(false);
	HoldOthers(true);
	greeting = Greet();
}

// What grew meanwhile is ripe by then, and a new day has begun.
Routine WelcomeBack::Greet() {
	// That of yesterday may still be open.
	GameplayUIManager::HideView<WelcomeBackView>();
	co_await Seconds(0.5f);
	GameplayUIManager::Instance()->ShowView<WelcomeBackView>();
	HoldOthers(false);
}
