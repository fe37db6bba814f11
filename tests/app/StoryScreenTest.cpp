// The friends' talks on the real board, with a finger.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/TutorialProgress.h"
#include "progression/story/DialogueView.h"

#include <gtest/gtest.h>

// Starts the whole game headless for each test, waits for the board and then drives the friends'
// talks by taps and running time. Two tests put characters on the board while the tutorial flag is
// up, lower the flag and look for the talks; the third hands a talk of its own straight to the
// view. A visible skip button is the sign that somebody is talking, so time has to run before the
// question makes sense.
struct StoryScreenTest : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override { WaitForBoard(game); }
	static void Put(const std::string& item) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		ASSERT_TRUE(AreaManager::Instance()->AddItem({}, place->id, place->level));
	}
	bool IsTalking() const { return game.IsVisible("DialogueView/Skip"); }
};

TEST_F(StoryScreenTest, AFriendWhoIsFoundSaysSoOnceWhenNothingElseIsGoingOn) {
	TutorialProgress::isRunning = true;
	Put("Characters 0");
	game.Run(4);
	EXPECT_FALSE(IsTalking());
	TutorialProgress::isRunning = false;
	// Whoever leaves before it is over hears it at the next start.
	for (int start = 0; start < 3; ++start) {
		game.Restart({}, true);
		WaitForBoard(game);
		game.Run(4);
		// Nobody has skipped or finished the talk yet, so each of the three starts has to bring it
		// again.
		ASSERT_TRUE(IsTalking());
	}
	EXPECT_TRUE(game.Shows("My carrots!"));
	game.Tap(Vec2{540, 700});
	EXPECT_TRUE(game.Shows("There goes the lawn."));
	game.Tap("DialogueView/Skip");
	game.Run(1);
	EXPECT_FALSE(IsTalking());
	EXPECT_FALSE(game.IsVisible("DialogueView"));

	game.Restart();
	WaitForBoard(game);
	Put("Characters 0");
	game.Run(4);
	EXPECT_FALSE(IsTalking());
}

TEST_F(StoryScreenTest, WhoHasMissedALotHearsItBitByBit) {
	TutorialProgress::isRunning = true;
	Put("Characters 0");
	Put("Characters 1");
	game.Run(5);
	TutorialProgress::isRunning = false;
	game.RunUntil([this] { return IsTalking(); });
	game.Run(1);
	game.Tap("DialogueView/Skip");
	// Two friends were found, and the first talk is skipped above. The first stretch of closing
	// views must bring no talk, the second exactly one, so the missed talks don't follow on each
	// other's heels.
	for (const int talks : {0, 1}) {
		const std::vector<std::string> opened = CloseWhatOpens(game, 60);
		EXPECT_EQ(std::ranges::count(opened, "DialogueView"), talks);
	}
}

TEST_F(StoryScreenTest, ATalkEndsAfterItsLastLine) {
	DialogueConfig talk;
	talk.singleDailogues = {{.speaker = "basil", .dialogue = "One"}, {.speaker = "maple", .dialogue = "Two", .listeners = {{"basil", ""}}}};
	bool isOver = false;
	GameplayUIManager::Instance()->GetView<DialogueView>()->Show(talk, [&] { isOver = true; });
	game.Run(1);
	EXPECT_TRUE(game.Shows("One"));
	game.Tap(Vec2{540, 700});
	EXPECT_TRUE(game.Shows("Two"));
	EXPECT_FALSE(isOver);
	game.Tap(Vec2{540, 700});
	game.Run(1);
	EXPECT_TRUE(isOver);
	EXPECT_FALSE(IsTalking());
}
