#include "progression/WelcomeBack.h"

#include "board/cells/AreaManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/TutorialProgress.h"
#include "progression/WelcomeBackView.h"

static const char* const lastPlayedKey = "lastPlayed";
static constexpr TimeSpan night = TimeSpan::FromHours(6);

void WelcomeBack::OnStart() {
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] {
		const DateTime now = TimeManager::Now();
		GreetAfter(now - FromText<DateTime>(PlayerPrefbsHelper::GetString(lastPlayedKey), now));
		remembering = Remember();
	});
}

void WelcomeBack::OnPause(bool paused) {
	if (!remembering.IsRunning())
		return;
	if (!paused)
		GreetAfter(TimeManager::Now() - FromText<DateTime>(PlayerPrefbsHelper::GetString(lastPlayedKey), TimeManager::Now()));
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
	if (away >= night && !TutorialProgress::IsTutorialRunning())
		greeting = Greet();
}

// What grew meanwhile is ripe by then, and a new day has begun.
Routine WelcomeBack::Greet() {
	co_await Seconds(0.5f);
	GameplayUIManager::Instance()->ShowView<WelcomeBackView>();
}
