/*
 * Tells whether a step is done, first by the saved position, then by the tutorials played ahead.
 */
#include "framework/data/TutorialProgress.h"

#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/TutorialsAhead.h"

bool TutorialProgress::IsTutorialStepComplete(int tutorialId, int step) {
	const GameMode& mode = GameMode::Current();
	if (mode.IsTutorialPlayed())
		return true;
	const TutorialServerData played = mode.record->GetLocalSaveTutorialData();
	// The tutorial counts before the step: with (3, 2) saved, (2, 9) and (3, 1) are done here, (3,
	// 2) is not.
	if (std::pair(tutorialId, step) < std::pair(played.tutorialId, played.tutorialStep))
		return true;
	const TutorialsAhead ahead;
	const auto early = ahead->find(tutorialId);
	// A count of 2 covers steps 0 and 1.
	return early != ahead->end() && step < early->second;
}

bool TutorialProgress::IsLearned(std::string_view lesson) {
	const auto place = lessons.find(lesson);
	return place == lessons.end() || IsTutorialStepComplete(place->second.first, place->second.second);
}
