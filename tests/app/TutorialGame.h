// A newcomer who is taught, and what he does: as the hand shows, or not.
#pragma once

#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Button.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/views/BaseView.h"
#include "tutorial/TutorialHandPointer.h"
#include "tutorial/TutorialManager.h"

#include <gtest/gtest.h>

// Runs a game that begins with the lessons and plays them like a pupil. Play repeats
// DoWhatTheHandShows, which waits for a gesture, closes views that stand in its way and then taps
// or drags as shown. Progress is read as a pair of lesson and step. The start flag is static and
// outlives the game object, so it is raised before the game starts and lowered after each test.
struct TutorialGame : testing::Test {
	HeadlessGame game{[](Engine& engine) {
		DataManager::startTutorial = true;
		StartGame(engine);
	}};

	void SetUp() override { WaitForLesson(); }
	void TearDown() override { DataManager::startTutorial = false; }

	static TutorialManager& Tutorial() { return *TutorialManager::Instance(); }
	static std::pair<int, int> Code() {
		const TutorialServerData data = GameMode::Current().record->GetLocalSaveTutorialData();
		return {data.tutorialId, data.tutorialStep};
	}
	static const std::optional<Gesture>& Shown() {
		// The function returns a reference, so the empty answer has to be static to outlive the
		// call.
		static const std::optional<Gesture> none;
		return Tutorial().Hand() ? Tutorial().Hand()->Shown() : none;
	}

	void WaitForLesson() {
		game.RunUntil(
				[] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
		game.Run(2);
	}
	// What came in between, as a player would close it.
	void CloseView() {
		// Callers must make sure that a view is open, since the list is read without a check.
		const BaseView& view = *BaseView::openView.back();
		for (const char* name : {"/Close", "/Skip"})
			if (game.IsVisible(view.TypeName() + name)) {
				game.Tap(view.TypeName() + name);
				return game.Run(1);
			}
		// Without a close or skip button the last visible primary button is tapped; if there is
		// none either, just a second passes.
		Button* last = nullptr;
		view.Object().ForEachComponent<Button>([&](Button& button) {
			if (button.role == ButtonRole::Primary && game.IsVisible(button.Object()))
				last = &button;
		});
		if (last)
			game.Tap(last->Object());
		game.Run(1);
	}
	// False if there has been nothing to do for a while.
	bool DoWhatTheHandShows() {
		for (float waited = 0; !Shown(); waited += 0.2f) {
			if (waited > 30)
				return false;
			// A view gets about 1.6 seconds to go by itself. Closing it restarts the count, so the
			// 30 seconds measure a wait without anything to close.
			if (waited > 1.5f && !BaseView::openView.empty()) {
				CloseView();
				waited = 0;
			}
			game.Run(0.2f);
		}
		// The view goes there with it.
		const Vec2 screen = game.engine->CanvasSize();
		game.RunUntil([&] { return !Shown() || Rect(0, 0, screen.x, screen.y).Contains(Shown()->End()); });
		// The gesture can vanish while the view is still moving. That is no failure, and the
		// caller simply asks again.
		if (!Shown())
			return true;
		// A copy is needed, because the hand may show something else as soon as the game runs on.
		const Gesture gesture = *Shown();
		if (std::getenv("WENDLOW_TELL"))
			fmt::print("{}_{}: {} at {:.0f} {:.0f} to {:.0f} {:.0f}\n", Code().first, Code().second, gesture.from->Name(), gesture.Start().x,
					   gesture.Start().y, gesture.End().x, gesture.End().y);
		gesture.to ? game.Drag(gesture.Start(), gesture.End(), 0.35f) : game.Tap(gesture.Start());
		game.Run(0.5f);
		return true;
	}
	// Lessons of later levels leave some time for playing.
	void PlayOnAlone() {
		// At most 700 frames of 0.1 seconds, or 70 seconds plus the time spent closing views.
		for (int frames = 0; frames < 700 && !Tutorial().CurrentTutorial(); ++frames) {
			game.engine->Frame(0.1f);
			if (!BaseView::openView.empty())
				CloseView();
		}
	}
	// Up to the end of that tutorial.
	void Play(
			int lastTutorial, const std::function<void()>& meanwhile = [] {}) {
		for (int touches = 0; Code().first <= lastTutorial && Tutorial().CurrentTutorial(); ++touches) {
			ASSERT_LT(touches, 150) << "stuck in " << Code().first << ", " << Code().second;
			meanwhile();
			// Waiting in vain is fine if the lesson ended meanwhile.
			if (!DoWhatTheHandShows() && Tutorial().CurrentTutorial())
				FAIL() << "nothing to do in " << Code().first << ", " << Code().second;
		}
	}
	static bool IsOnBoard(const char* name) {
		const auto item = ResourceManager::Instance()->FindItem(name);
		return !AreaManager::Instance()->FindItemCell(item->id, item->level).empty();
	}
};
