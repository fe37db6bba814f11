// How far the open board's tutorial has come. Features that have a lesson of their own wait for it here; on boards without
// a tutorial, and once it has been played, every step counts as complete.
#pragma once

#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

class TutorialProgress {
public:
	// Tutorial id, step.
	static inline Signal<int, int> onTutorialStepStart, onTutorialStepComplete;
	static inline Signal<> onTutorialOver;

	// A lesson is being played; what would interrupt it waits. Set by the tutorial.
	static inline bool isRunning = false;
	static inline const RunEnd clear{[] { isRunning = false; }};
	static bool IsTutorialRunning() { return isRunning; }

	// Steps are played in the order of their tutorials.
	static bool IsTutorialStepComplete(int tutorialId, int step);
};
