/*
 * Builds the cut scene's canvas and leads from halt to halt until the gameplay scene is loaded. A
 * tap makes sparks, and resumes the timeline if it is halted, while a routine waits for the
 * timeline's end. That end and the skip button meet in LoadGamePlayScene. Here step counts the
 * resumes and goes out with the analytics events.
 */
#include "progression/story/CutSceneManager.h"

#include "engine/ui/Ui.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/Sparks.h"
#include "progression/story/CutSceneTimeline.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr float lockSeconds = 3, endSeconds = 3;

static void ReportStep(int step) {
	AnalyticsEventManager::LogEvent("Cinematic_Step_New", {{"Cinematic_Step", std::to_string(step)}});
}

void CutSceneManager::Build(SceneObject& scene) {
	scene.AddChild("CutScene", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		auto* manager = canvas.AddComponent<CutSceneManager>();
		Ui(canvas).ClickArea().Named("Touch").Fill().OnClick(manager, [manager](const Touch& touch) {
			const Vec2 middle = Canvas::Place(manager->Object()).Center();
			BurstSparks(manager->Object(), touch.position - middle, 120);
			if (manager->playableDirector->IsHalted())
				manager->ResumeTimeLine();
		});
		Widget* screen = Ui(canvas).Add<Widget>("Timeline").Fill().LetsTouchThrough();
		manager->playableDirector = screen->Object().AddComponent<CutSceneTimeline>();
		Button* skip = Ui(canvas)
							   .Button("Skip", ButtonRole::Secondary)
							   .Do(Localized::Add)
							   .Size(270, 110)
							   .At(Anchor::TopRight, {-30, 40 + Canvas::SafeTop()});
		skip->onClick.Add(manager, &CutSceneManager::OnSkipButton);
		manager->skipButton = &skip->Object();
	});
}

void CutSceneManager::OnStart() {
	ReportStep(step);
	EndWithTimeline();
}

Routine CutSceneManager::EndWithTimeline() {
	// A halted timeline still counts as playing, so this also waits for the player's taps. The
	// last picture then stays for endSeconds more.
	while (playableDirector->IsPlaying())
		co_await NextFrame();
	co_await Seconds(endSeconds);
	OnCutSceneOver();
}

void CutSceneManager::ResumeTimeLine() {
	if (tweener.IsRunning())
		return;
	// An empty tween serves as a clock: while it runs, further resumes are dropped.
	tweener = After(Object(), lockSeconds, [] {});
	playableDirector->Resume();
	// The old value is compared, so the second resume, which takes step from 1 to 2, removes the
	// skip button.
	if (step++ == 1)
		skipButton->SetActive(false);
	ReportStep(step);
}

void CutSceneManager::OnCutSceneOver() {
	ReportStep(step + 1);
	step = 0;
	LoadGamePlayScene();
}

void CutSceneManager::OnSkipButton() {
	AnalyticsEventManager::LogEvent("Cinematic_Skip", {{"Cinematic_Skip", std::to_string(step)}});
	LoadGamePlayScene();
}

void CutSceneManager::LoadGamePlayScene() {
	// Skip may be tapped while EndWithTimeline is still waiting. Whoever comes second finds isOver
	// set and loads nothing.
	if (std::exchange(isOver, true))
		return;
	DataManager::Instance()->SetCutScenePlayed(true);
	SceneManager::Instance()->UnloadAndLoadScene(BuildInSceneName::CUT_SCENE_SCENE, BuildInSceneName::GAMEPLAY_SCENE,
												 {}, true);
}
