// The lessons of a board, from content/tutorials.json. They come in the order of their ids, each when its trigger says
// so; without one, right after the one before.
#pragma once

#include "tutorial/HandWay.h"
#include "tutorial/TutorialThings.h"

struct TutorialStep {
	// The friend who speaks, and one line.
	std::string from, message;
	// The first way that can be gone is shown.
	std::vector<HandWay> show;
	std::vector<TutorialThingConfig> things;
	// Before the next step, so that the player sees what became of it.
	float nextStepWait = 0.6f;
	// A feature that the game may not have yet; see FeatureCheck.
	std::string needs;
	// What the player knows when it is over, by a name that others ask for; see TutorialProgress.
	std::string teaches;
};
JSON_FIELDS(TutorialStep, from, message, show, things, nextStepWait, needs, teaches)

struct TutorialMono {
	int tutorialId = 0;
	TutorialThingConfig trigger;
	// It comes when its trigger says so, or right after such a one, also if others before it still wait for theirs.
	bool isUrgent = false;
	std::string needs;
	std::vector<TutorialStep> steps;
};
JSON_FIELDS(TutorialMono, tutorialId, trigger, isUrgent, needs, steps)

struct TutorialBook {
	// Whoever is in the middle of a tutorial of another version begins that one anew.
	int tutorialVersion = 1;
	// Who is above this level, as it is stored, needs no lessons.
	int lastLevel = 7;
	// Places of the Hud -> what is taught before they are seen.
	std::map<std::string, std::string> hidden;
	std::vector<TutorialMono> tutorials;

	// By the board: "MainBoard", "Coral Bay". Mistakes are told.
	static TutorialBook Read(const std::string& board);
};
JSON_FIELDS(TutorialBook, tutorialVersion, lastLevel, hidden, tutorials)
