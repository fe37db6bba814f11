#include "framework/GameMode.h"

#include "engine/core/RunEnd.h"
#include "framework/currency/CurrencyTimeBase.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/TutorialProgress.h"

static const RunEnd clear{[] { GameMode::Current() = GameMode::OfMainBoard() = {}; }};

bool GameMode::IsTutorialPlayed() const {
	return !hasTutorial || !record || record->IsTutorialComplete();
}

bool GameMode::InTutorial() const {
	return TutorialProgress::IsTutorialRunning() && !IsTutorialPlayed();
}

bool GameMode::HasEnergy(int amount) const {
	return !energy || energy->IsSufficentValue(amount);
}

bool GameMode::SpendEnergy(int amount, Vec3 position) const {
	bool isPaid = !energy || amount <= 0;
	if (!isPaid)
		energy->Add(-amount, [&isPaid] { isPaid = true; }, position);
	return isPaid;
}
