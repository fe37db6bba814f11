// Teaches the open board by doing: a friend says one line, a hand shows one thing, and the player does it. Nothing is
// locked meanwhile. Each step saves where it begins, so a game that was killed goes on there; a step that can't be done
// any more passes by itself.
//
// The lessons are content; see TutorialBook. Everybody else asks TutorialProgress.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"
#include "framework/data/TutorialServerData.h"
#include "framework/data/TutorialsAhead.h"
#include "tutorial/TutorialBook.h"

class BaseView;
class TutorialHandPointer;
class TutorialView;

class TutorialManager : public Manager<TutorialManager> {
public:
	// By the name of their board in content; not given, that is its kind.
	explicit TutorialManager(std::string lessons = {}) : lessons(std::move(lessons)) {}

	void OnCreate() override;
	void OnStart() override;
	void OnFrame() override;
	void OnDestroy() override;

	// None between two lessons, and when all are over.
	const TutorialMono* CurrentTutorial() const { return current; }
	int CurrentStep() const { return currentStep; }
	const TutorialHandPointer* Hand() const { return hand; }

	// The step is done, or needn't be.
	void NextStep();
	// All lessons are over for good.
	void MakeTutorialPlayed();

private:
	bool IsOldPlayer() const;
	// At a place that begins anew each time it opens.
	void RememberPlace();
	// Of this tutorial, so many.
	static int StepsDone(const TutorialMono& tutorial);
	static bool IsAhead(const TutorialMono& tutorial);
	static bool IsInTheMiddle(const TutorialMono& tutorial);
	// The one that was left in the middle, or that follows an urgent one, or the first that is still ahead. None if all are over.
	const TutorialMono* NextTutorial() const;
	// Goes on with the next one, now or when its trigger says so.
	void InitAllTutorials();
	void WaitFor(const TutorialMono& tutorial);
	// Whoever finds a button alone needs no lesson about it.
	void OnViewShow(BaseView* view);
	void StartTutorial(const TutorialMono& tutorial, int step);
	void StartStep(int step);
	Routine ActiveStep(const TutorialStep& step);
	void EndTutorial();
	void SaveTutorialStep(const TutorialMono& tutorial, int step);
	void SetHud() const;
	void ReportToQuests();

	const std::string lessons;
	// Whose lessons the player knows.
	Saved<std::vector<std::string>> knownPlaces{"knownPlaces", ofPlayer};
	TutorialBook book;
	TutorialServerData data;
	TutorialsAhead ahead;
	const TutorialMono* current = nullptr;
	int currentStep = 0;
	// Holds what the running step, or the next trigger, listens to.
	Ref<SceneObject> stepObject;
	Routine steps;
	TutorialHandPointer* hand = nullptr;
	TutorialView* view = nullptr;
};
