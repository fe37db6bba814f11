/*
 * Checks the player's hand that other tests rely on: taps, drags, scrolling, waiting and new
 * starts of a headless game. What a player could not do must throw, and the text must say why, so
 * many checks read the message that FailureOf catches. The Player fixture has just an empty
 * canvas, and each test builds on it what it needs.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/store/StoredSettings.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiEvents.h"

#include <gtest/gtest.h>

TEST(Input, AFingerThatComesAndGoesWithinAFrameIsSeenDoingBoth) {
	HeadlessGame game;
	// All four calls come before a single frame. Each frame then shows one step: press, release,
	// second press, then rest. The move in between gets no frame of its own.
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
	// Runs at each start of a game, so seen holds what that start found in the settings.
	const auto look = [&](Engine&) { seen = StoredSettings::Main().GetString("Name", "nobody"); };
	auto game = std::make_unique<HeadlessGame>(look);
	EXPECT_EQ(seen, "nobody");
	StoredSettings::Main().SetString("Name", "Wanda");
	const DateTime before = Clock::Now();
	game->Run();
	game->Restart(TimeSpan::FromDays(2), true);
	EXPECT_EQ(seen, "Wanda");
	// The 0.01 hours, 36 seconds, leave room for the frames that ran.
	EXPECT_NEAR((Clock::Now() - before).TotalHours(), 48, 0.01);

	// A new start keeps the settings, but a new game begins with empty ones. The old game goes
	// first, before another is made.
	game.reset();
	HeadlessGame another(look);
	EXPECT_EQ(seen, "nobody");
}

// Being Tracked, the fixture can pass itself as the owner of the click and pointer handlers.
class Player : public testing::Test, public Tracked {
protected:
	// Gives "none" when nothing was thrown, so a search for a message then fails and prints that.
	std::string FailureOf(const std::function<void()>& play) {
		try {
			play();
		} catch (const std::exception& problem) {
			return problem.what();
		}
		return "none";
	}

	HeadlessGame game;
	// Made after game, which is declared first, because the object needs a running scene.
	SceneObject& hud = *NewObject("Hud", [](SceneObject& hud) { hud.AddComponent<Canvas>(); });
	int bought = 0;
};

TEST_F(Player, PressesOnlyWhatAPlayerCouldPress) {
	Ui(hud).Panel(Look::Popup).Size(800, 1000).Named("Shop").With([&](Ui shop) {
		shop.Text("Buy a carrot?").At(Anchor::Top, {0, 50});
		shop.Button("Buy").At(Anchor::Bottom, {0, -50}).OnClick(this, [this] { ++bought; });
	});
	// A hidden button of the same name must not make the plain name doubtful. The second tap names
	// the parent as well, and both taps reach the one in the shop.
	Ui(hud).Button("Buy").Hidden();
	game.Tap("Buy");
	game.Tap("Shop/Buy");
	EXPECT_EQ(bought, 2);
	EXPECT_TRUE(game.Shows("carrot"));

	const std::string missing = FailureOf([&] { game.Tap("Sell"); });
	// The failure names the test's own file, so the line that tapped can be found, and lists what
	// could have been tapped instead.
	EXPECT_NE(missing.find("HeadlessGameTest.cpp"), missing.npos) << missing;
	EXPECT_NE(missing.find("There is no Sell.\nOn the screen are Buy\nand the texts \"Buy a carrot?\", \"Buy\""), missing.npos) << missing;

	// The card is 1200 high and added later, so it covers the whole shop of 1000. Button and texts
	// then count as unseen, and a tap throws without buying.
	Ui(hud).Panel(Look::Card).Size(800, 1200).Named("News");
	EXPECT_FALSE(game.IsVisible("Buy"));
	EXPECT_EQ(game.Texts(), std::vector<std::string>());
	const std::string covered = FailureOf([&] { game.Tap("Buy"); });
	EXPECT_NE(covered.find("Buy is covered by News"), covered.npos) << covered;
	EXPECT_EQ(bought, 2);
}

TEST_F(Player, SeesWhatAListShowsAndScrollsToTheRest) {
	Ui(hud).List().Size(600, 500).Named("List").With([](Ui list) {
		for (int i = 0; i < 10; ++i)
			list.Button(fmt::format("Row {}", i));
	});
	EXPECT_TRUE(game.IsVisible("Row 0"));
	// A tap does not scroll by itself: a row that exists but is out of view is refused with the
	// reason.
	const std::string hidden = FailureOf([&] { game.Tap("Row 9"); });
	EXPECT_NE(hidden.find("Row 9 is scrolled out of "), hidden.npos) << hidden;
	for (int i = 0; i < 6; ++i)
		game.Drag("List", Vec2{540, 500});
	// Gives the list a second to come to rest before looking.
	game.Run(1);
	EXPECT_TRUE(game.IsVisible("Row 9"));
}

TEST_F(Player, DragsThingsOverTheBoard) {
	for (const float x : {0.f, 2.f})
		NewObject(x == 0 ? "From" : "To", [&](SceneObject& thing) { thing.position = {x, 0, 0}; });
	std::vector<Vec3> way;
	// The touches are turned back into points on the ground, to compare them with where the two
	// things stand.
	UiEvents::onPointerDown.Add(this, [&](const Touch& touch) { way.push_back(BoardCamera::Main().CanvasToGround(touch.position)); });
	UiEvents::onPointerUp.Add(this, [&](const Touch& touch) { way.push_back(BoardCamera::Main().CanvasToGround(touch.position)); });
	game.Drag("From", "To");
	ASSERT_EQ(way.size(), 2u);
	EXPECT_LT(Distance(way[0], {0, 0, 0}), 0.01f);
	EXPECT_LT(Distance(way[1], {2, 0, 0}), 0.01f);
	// A condition that never comes true ends in a failure after the given second and not in an
	// endless wait.
	const std::string never = FailureOf([&] { game.RunUntil([] { return false; }, 1); });
	EXPECT_NE(never.find("After 1 seconds it still isn't so"), never.npos) << never;
}
