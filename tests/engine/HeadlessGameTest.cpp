#include "engine/app/HeadlessGame.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/store/StoredSettings.h"

#include <gtest/gtest.h>

TEST(Input, AFingerThatComesAndGoesWithinAFrameIsSeenDoingBoth) {
	HeadlessGame game;
	Input::Press(0, {10, 10});
	Input::Move(0, {20, 10});
	Input::Release(0, {30, 10});
	Input::Press(0, {50, 50});
	std::vector<Touch::Phase> phases;
	for (int i = 0; i < 6; ++i) {
		game.Run();
		for (const Touch& touch : Input::Touches())
			phases.push_back(touch.phase);
	}
	using enum Touch::Phase;
	EXPECT_EQ(phases, (std::vector{Began, Ended, Began, Stationary, Stationary, Stationary}));
}

TEST(HeadlessGame, ANewStartFindsWhatWasSavedAndTheClockMovedOn) {
	std::string seen = "?";
	const auto look = [&](Engine&) { seen = StoredSettings::Main().GetString("Name", "nobody"); };
	auto game = std::make_unique<HeadlessGame>(look);
	EXPECT_EQ(seen, "nobody");
	StoredSettings::Main().SetString("Name", "Wanda");
	const DateTime before = Clock::Now();
	game->Run();
	game->Restart(TimeSpan::FromDays(2), true);
	EXPECT_EQ(seen, "Wanda");
	EXPECT_NEAR((Clock::Now() - before).TotalHours(), 48, 0.01);

	game.reset();
	HeadlessGame another(look);
	EXPECT_EQ(seen, "nobody");
}
