/*
 * Drives a one-cell board with simulated touches and the back key, and checks which events the
 * input manager raises. The fixture appends a word to one string for each event, so a single
 * comparison covers both order and count. A canvas of its own carries two views and the UI
 * manager, which the tests open and close around a touch or a back press.
 */
#include "TestBoard.h"
#include "board/hands/InputManager.h"
#include "engine/app/Input.h"
#include "engine/ui/Ui.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/MessageView.h"
#include "framework/views/QuitView.h"

#include <gtest/gtest.h>

struct InputManagerTest : testing::Test, Tracked {
	TestBoard board{"."};
	HeadlessGame& game = *board.game;
	const Vec2 free = game.engine->CanvasSize() / 2;
	MessageView* message = nullptr;
	QuitView* quit = nullptr;
	std::string heard;

	InputManagerTest() {
		InputManager* input = InputManager::Instance();
		input->mouseButtonDownEvent.Add(this, [this](Vec2) { heard += "down "; });
		input->mouseButtonMoveEvent.Add(this, [this](Vec2) { heard += "move "; });
		input->mouseButtonUpEvent.Add(this, [this](Vec2) { heard += "up "; });
		input->onTouchTaken.Add(this, [this] { heard += "taken "; });
		input->onUIPointerUp.Add(this, [this](Vec2) { heard += "ui "; });
		NewObject("Views", [this](SceneObject& canvas) {
			canvas.AddComponent<Canvas>();
			message = BaseView::Create<MessageView>(canvas);
			quit = BaseView::Create<QuitView>(canvas);
			canvas.AddComponent<GameplayUIManager>();
		});
	}
	void PressBack() {
		Input::PressBack();
		game.Run(1);
	}
};

TEST_F(InputManagerTest, TheBoardHearsWhatHappensOnIt) {
	game.Press(free);
	game.Run();
	game.Release();
	// The finger stays on one point, yet moves are heard: they come while a touch is held, not
	// just when it travels.
	EXPECT_EQ(heard, "down move move up ");
}

TEST_F(InputManagerTest, TouchesOfWidgetsAndViewsAreNotTheBoards) {
	NewObject("Hud", [](SceneObject& hud) {
		hud.AddComponent<Canvas>();
		Ui(hud).Button("Shop").At(Anchor::Top, {0, 100});
	});
	game.Run();
	game.Press("Shop");
	// The finger slides off the button onto the board before it lets go. The touch still belongs
	// to the button, so the board hears neither a move nor an up.
	game.MoveTo(free, 0.1f);
	game.Release();
	EXPECT_EQ(heard, "ui ");

	heard.clear();
	game.Press(free);
	// The view opens in the middle of a touch. The board is told that the touch was taken, and the
	// release after the view has closed brings no up.
	message->Show();
	game.Run(1);
	message->Hide();
	game.Run(1);
	game.Release();
	EXPECT_EQ(heard, "down taken ");
}

TEST_F(InputManagerTest, TheBackKeyClosesTheLastViewOrAsksWhetherToQuit) {
	const auto isOpen = [](const BaseView* view) { return view->IsActive(); };
	PressBack();
	EXPECT_FALSE(isOpen(quit)) << "the feature is off";

	NewObject("Config", [](SceneObject& object) {
		object.AddComponent<FirebaseRemoteConfig>()->featureConfig["IsShowQuitView"] = true;
	});
	message->Show();
	game.Run(1);
	// With its back button disabled, an open view stays when the key is pressed.
	message->enableBackButton = false;
	PressBack();
	EXPECT_TRUE(isOpen(message));
	message->enableBackButton = true;
	PressBack();
	// One press closes the view and does not go on to the question about quitting.
	EXPECT_FALSE(isOpen(message) || isOpen(quit));

	GameMode::Current().hasTutorial = TutorialProgress::isRunning = true;
	PressBack();
	EXPECT_FALSE(isOpen(quit)) << "not in the tutorial";
	// The static isRunning stays true here, so clearing the mode's own flag is enough to let the
	// question through again.
	GameMode::Current().hasTutorial = false;
	PressBack();
	EXPECT_TRUE(isOpen(quit));
	game.Tap("Yes");
	EXPECT_TRUE(Engine::QuitRequested());
}
