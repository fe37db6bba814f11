// What a player sees who comes back after a night.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "engine/app/HeadlessGame.h"
#include "engine/ui/Label.h"
#include "framework/data/DataManager.h"
#include "tutorial/TutorialManager.h"

#include <gtest/gtest.h>

TEST(ComingBackTest, AFriendGreetsOnceAfterANightAndNotAfterAMeal) {
	HeadlessGame game{StartGame};
	WaitForBoard(game);
	TutorialManager::Instance()->MakeTutorialPlayed();
	game.Restart(TimeSpan::FromHours(10));
	WaitForBoard(game);
	ASSERT_TRUE(game.Shows("Welcome back!"));
	EXPECT_TRUE(game.Shows("Tomorrow"));
	game.Tap("WelcomeBackView/Let's go!");
	game.Run(1);
	game.Leave(TimeSpan::FromHours(1));
	game.Run(2);
	EXPECT_FALSE(game.Shows("Welcome back!"));
	game.Leave(TimeSpan::FromHours(9));
	game.Run(2);
	EXPECT_TRUE(game.Shows("Welcome back!"));
	// Killed while it is open.
	game.Restart({}, true);
	WaitForBoard(game);
	EXPECT_FALSE(game.Shows("Welcome back!"));
}

TEST(ComingBackTest, TheNextLargeThingComesNearerWithEachWand) {
	HeadlessGame game{StartGame};
	WaitForBoard(game);
	TutorialManager::Instance()->MakeTutorialPlayed();
	game.Restart();
	WaitForBoard(game);
	const auto percent = [&] {
		game.Run(0.1f);
		int value = -1;
		game.Find("next-goal")->ForEachComponent<Label>([&](const Label& label) {
			if (label.Text().ends_with("%"))
				value = std::stoi(label.Text());
		});
		return value;
	};
	DataManager::Keys().SetValue(0);
	const int before = percent();
	EXPECT_GE(before, 0);
	DataManager::Keys().SetValue(1000);
	EXPECT_GT(percent(), before);
}
