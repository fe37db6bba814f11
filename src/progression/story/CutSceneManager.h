// The story of how it all began, in a scene of its own that leads back to the main board. The book of the friends opens
// it.
#pragma once

#include "engine/core/Tween.h"
#include "framework/Manager.h"

class CutSceneTimeline;

class CutSceneManager : public Manager<CutSceneManager> {
public:
	static void Build(SceneObject& scene);

	// Goes on after a halt, at most once in 3 seconds.
	void ResumeTimeLine();
	void OnSkipButton();

	void OnStart() override;

private:
	Routine EndWithTimeline();
	void OnCutSceneOver();
	void LoadGamePlayScene();

	CutSceneTimeline* playableDirector = nullptr;
	SceneObject* skipButton = nullptr;
	int step = 0;
	Tween tweener;
	bool isOver = false;
};
