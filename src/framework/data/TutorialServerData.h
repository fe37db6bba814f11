// How far a board's tutorial has been played.
#pragma once

#include "engine/store/Json.h"

struct TutorialServerData {
	int tutorialId = 0, tutorialStep = 0;
	bool isTutorialPlayed = false;
	int tutorialVersion = 0;
};
JSON_FIELDS(TutorialServerData, tutorialId, tutorialStep, isTutorialPlayed, tutorialVersion)
