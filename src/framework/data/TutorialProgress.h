// How far the open board's tutorial has come. A feature that has a lesson waits for it here, by the name that content gives
// the step:
//
//	if (TutorialProgress::IsLearned("market"))
//
// Whatever a board doesn't teach counts as learned.
#pragma once

#include "engine/core/RunEnd.h"
#include "engine/core/Signal.h"

#include <map>
#include <string>

class TutorialProgress {
public:
	// Tutorial id, step.
	static inline Signal<int, int> onTutorialStepStart, onTutorialStepComplete;
	static inline Signal<> onTutorialOver;

	// By name, its tutorial and step. Written by the tutorial of the open board.
	static inline std::map<std::string, std::pair<int, int>, std::less<>> lessons;

	// A lesson is being played; what would interrupt it waits. Set by the tutorial.
	static inline bool isRunning = false;
	static inline const RunEnd clear{[] {
		isRunning = false;
		lessons.clear();
	}};
	static bool IsTutorialRunning() { return isRunning; }

	static bool IsLearned(std::string_view lesson);

	// Steps are played in the order of their tutorials.
	static bool IsTutorialStepComplete(int tutorialId, int step);
};
