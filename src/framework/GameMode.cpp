/*
 * Answers what the open board allows, going by which pointers are set. A missing one is a rule and
 * not an error: without energy work is free, without experience nothing is paid, and without a
 * record or a tutorial the lessons count as played.
 */
#include "framework/GameMode.h"

#include "engine/core/RunEnd.h"
#include "framework/currency/CurrencyTimeBase.h"
#include "framework/currency/XP.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/TutorialProgress.h"

// Both hold bare pointers to the player's data, so they are emptied together and neither keeps
// pointing at old records.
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
	// The callback writes to a local variable, so Add must call it before returning or not at all.
	if (!isPaid)
		energy->Add(-amount, [&isPaid] { isPaid = true; }, position);
	return isPaid;
}

bool GameMode::PayExperience(int amount) const {
	if (!experience || amount <= 0)
		return false;
	experience->Add(amount);
	return true;
}

std::string GameMode::ReportName(const std::string& name) const {
	return name + (kind == Island ? "Event" : kind == MapGame ? "Meta" : "");
}

std::string GameMode::AdName(const std::string& name) const {
	return name + (kind == Island ? "ActiveEvent" : "");
}
