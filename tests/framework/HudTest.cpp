/*
 * Drives the HUD in a headless game by adding widgets to its rows, running frames, tapping by
 * object name and reading what is visible. The widgets share state that the tests change directly:
 * the balances of DataManager and the static flags for an open view and a running tutorial. Marks
 * and the pointing hand are rationed over the whole HUD, so their tests need several buttons at
 * once. Most effects take frames to appear, hence a run between a change and its check.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/Hud.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/hud/HudEventButton.h"
#include "framework/hud/HudLevel.h"
#include "framework/hud/PointingHand.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "framework/widgets/PointerArrowConfig.h"

#include <gtest/gtest.h>

struct HudTest : testing::Test {
	// Must stay above hud, whose initializer already uses the engine of this game.
	HeadlessGame game;
	Hud& hud = *Hud::Build(game.engine->scenes.ActiveScene());
	VFXView* effects = nullptr;

	void SetUp() override {
		// The HUD itself is built before this, but a counter takes its balance from DataManager,
		// so this object must exist before AddCoins is called.
		NewObject("Data", [](SceneObject& object) { object.AddComponent<DataManager>(); });
		NewObject("Views", [](SceneObject& canvas) {
			canvas.AddComponent<Canvas>(10);
			BaseView::Create<VFXView>(canvas);
			canvas.AddComponent<GameplayUIManager>();
		});
		effects = VFXView::Instance();
	}
	HudCounter* AddCoins() {
		HudCounter* counter = hud.Add<HudCounter>(Hud::Top, "coins", 0, DataManager::Coin(), "coin", "coin");
		game.Run();
		return counter;
	}
};

TEST_F(HudTest, WidgetsStandInTheirOrderAndReplaceTheirNamesakes) {
	hud.Add<HudButton>(Hud::Left, "late", 30, "🎁");
	hud.Add<HudButton>(Hud::Left, "event", 10, "🎁");
	hud.Add<HudButton>(Hud::Left, "middle", 20, "🎁");
	// The same name in the same row replaces the earlier button, so "event" is listed once and
	// carries the balloon.
	hud.Add<HudButton>(Hud::Left, "event", 10, "🎈");
	game.Run();
	std::string names;
	for (const auto& child : game.Find("Left")->Children())
		names += child->Name() + " ";
	EXPECT_EQ(names, "event middle late ");
	EXPECT_EQ(Hud::Place("event")->GetComponent<HudButton>()->icon->PictureName(), "🎈");
}

TEST_F(HudTest, EventsFoldIntoOneButtonWhenThereAreManyAndComeOutWithATap) {
	std::vector<HudEventButton*> events;
	const auto add = [&] {
		const int number = int(events.size());
		events.push_back(hud.Add<HudEventButton>(Hud::Events, fmt::format("event {}", number), number, "🏆"));
		game.Run();
	};
	while (events.size() < 2)
		add();
	// Two events stand side by side without a folding button. With seven, only event 0 stays out
	// and the others go behind "events".
	EXPECT_TRUE(game.IsVisible("event 1"));
	EXPECT_FALSE(game.IsVisible("events"));
	while (events.size() < 7)
		add();
	EXPECT_TRUE(game.IsVisible("event 0"));
	EXPECT_FALSE(game.IsVisible("event 1"));
	events[6]->badge->ShowRedNotificationIcon(true);
	game.Run();
	EXPECT_TRUE(game.IsVisible("events/Badge/Panel")) << "what is new is seen though it is folded away";

	int clicks = 0;
	events[6]->onClick.Add(events[6], [&clicks] { ++clicks; });
	game.Tap("events");
	game.Tap("event 6");
	EXPECT_EQ(clicks, 1);
	// A tap beside the buttons folds the events away again.
	game.Tap(Vec2{300, 1500});
	EXPECT_FALSE(game.IsVisible("event 6"));
}

TEST_F(HudTest, AMarkGoesOutWithAPressUntilThereIsMore) {
	ExclamationMarkAnimationView& mark = *hud.Add<HudButton>(Hud::BottomLeft, "market", 0, "🛒")->badge;
	struct Case {
		int news;
		bool isPressed, isMarked;
	};
	// The mark compares the news with the number last seen. After a press at 1, another 1 stays
	// dark and 2 lights it. Falling from a pressed 2 back to 1 stays dark but lowers the number
	// seen, so the next 2 is new again; in the same way 0 makes a later 1 count.
	for (const auto& [news, isPressed, isMarked] : std::vector<Case>{{1, false, true}, {1, true, false}, {1, false, false}, {2, false, true}, {2, true, false},
																	 {1, false, false}, {2, false, true}, {0, false, false}, {1, false, true}}) {
		mark.ShowRedNotificationIcon(news);
		game.Run();
		if (isPressed)
			game.Tap("market");
		EXPECT_EQ(mark.IsNews(), isMarked) << news << (isPressed ? ", pressed" : "");
	}
}

TEST_F(HudTest, OfManyMarksTwoAreSeenAndTheOthersWaitForSomethingNew) {
	const std::vector<std::string> names{"a", "b", "c"};
	std::vector<ExclamationMarkAnimationView*> marks;
	for (const std::string& name : names)
		marks.push_back(hud.Add<HudButton>(Hud::BottomLeft, name, int(marks.size()), "🛒")->badge);
	// Spells out the buttons whose mark is visible after half a second, so "ab" means that c is
	// waiting.
	const auto seen = [&] {
		game.Run(0.5f);
		std::string seen;
		for (const std::string& name : names)
			if (game.IsVisible(name + "/Badge/Panel"))
				seen += name;
		return seen;
	};
	for (ExclamationMarkAnimationView* mark : marks)
		mark->ShowRedNotificationIcon(1);
	EXPECT_EQ(seen(), "ab");
	TutorialProgress::isRunning = true;
	EXPECT_EQ(seen(), "");
	// The flag is static and would hide the marks in later tests, too, if it stayed set.
	TutorialProgress::isRunning = false;
	EXPECT_EQ(seen(), "ab");
	game.Tap("a");
	EXPECT_EQ(seen(), "b");
	game.Tap("b");
	EXPECT_EQ(seen(), "") << "none hands on to the next";
	// More news on a shares out the places afresh: a returns and c, which was never pressed, gets
	// the second one.
	marks[0]->ShowRedNotificationIcon(2);
	EXPECT_EQ(seen(), "ac");
}

TEST_F(HudTest, OneHandPointsAtATimeAndGivesUpOnWhomNobodyFollows) {
	const auto add = [&](Hud::Row row, const char* name) { return &hud.Add<HudEventButton>(row, name, 0, "🏆")->Object(); };
	SceneObject *late = add(Hud::Events, "late"), *soon = add(Hud::Events, "soon"), *unknown = add(Hud::BottomLeft, "unknown");
	const auto call = [](SceneObject* button, PointingHand::Reason reason, int hours = 0) {
		PointingHand::Call(*button, {.reason = reason, .end = Clock::Now() + TimeSpan::FromHours(hours)});
	};
	// Gives the button the hand points at, or null when no hand is active, and checks on the way
	// that there is at most one.
	const auto shown = [&] {
		game.Run(0.2f);
		int hands = 0;
		hud.Object().ForEachComponent<PointerArrowConfig>([&](const PointerArrowConfig& hand) { hands += hand.Object().IsActive(); });
		EXPECT_LE(hands, 1);
		return hands ? PointingHand::Instance()->Target() : nullptr;
	};
	call(late, PointingHand::Event, 9);
	call(soon, PointingHand::Event, 2);
	// Of two events the one that ends first gets the hand: soon with 2 hours left goes before late
	// with 9.
	EXPECT_EQ(shown(), soon);
	call(unknown, PointingHand::FirstTime);
	EXPECT_EQ(shown(), unknown);
	// An open view or a running tutorial only hides the hand; the call is kept, so it points at
	// the same button afterwards.
	for (bool* isBusy : {&BaseView::isViewOpen, &TutorialProgress::isRunning}) {
		*isBusy = true;
		EXPECT_EQ(shown(), nullptr);
		*isBusy = false;
	}
	EXPECT_EQ(shown(), unknown);
	// Leave withdraws the call of one button, and the hand goes to the best of those still
	// waiting.
	PointingHand::Leave(*unknown);
	EXPECT_EQ(shown(), soon);
	// When nobody follows the hand it gives up altogether: late has called as well but doesn't get
	// its turn.
	game.Run(12);
	EXPECT_EQ(shown(), nullptr) << "the player has other things in mind";
}

TEST_F(HudTest, AnEventShowsItsTimeUntilItsEnd) {
	HudEventButton* event = hud.Add<HudEventButton>(Hud::Events, "event", 0, "🏆");
	int ends = 0;
	event->onEnd.Add(event, [&ends] { ++ends; });
	event->CountTo(Clock::Now() + TimeSpan::FromSeconds(3));
	event->Call("Come and see!");
	game.Run(0.5f);
	EXPECT_TRUE(game.IsVisible("event/Time"));
	EXPECT_TRUE(game.Shows("Come and see!"));
	game.Run(5);
	EXPECT_FALSE(game.IsVisible("event/Time"));
	EXPECT_FALSE(game.Shows("Come and see!"));
	// The end is reported once, although frames go on for more than two seconds after it.
	EXPECT_EQ(ends, 1);
}

TEST_F(HudTest, ACounterStepsUpWithEachIconThatLands) {
	DataManager::Coin().SetValue(10);
	HudCounter* coins = AddCoins();
	DataManager::Coin().Add(9);
	// The balance is 19 at once, but the counter holds the coins back until their icons land.
	effects->CoinAnimation().UIStartAnimation({540, 900}, 9);
	std::set<int> seen;
	// The condition also collects what the counter shows each time it is asked. The set swallows
	// repeats, so a step other than 3 would leave an extra number in it.
	game.RunUntil([&] { return seen.insert(coins->Shown()), coins->Shown() == 19; });
	EXPECT_EQ(seen, (std::set<int>{10, 13, 16, 19}));
}

TEST_F(HudTest, ACounterIsRightInTheEndHoweverTheCoinsCameAndWent) {
	DataManager::Coin().SetValue(100);
	HudCounter* coins = AddCoins();
	DataManager::Coin().Add(-30);
	game.Run(0.3f);
	// Neither 100 nor 70 contains an 8, so finding one proves that a number in between is on
	// display.
	EXPECT_TRUE(game.Shows("8")) << "it counts down before the player's eyes";
	game.Run(0.5f);
	EXPECT_TRUE(game.Shows("70"));
	DataManager::Coin().Add(5);
	game.Run(3);
	EXPECT_TRUE(game.Shows("75")) << "without a flight, too";
	EXPECT_EQ(coins->Shown(), 75);
}

TEST_F(HudTest, ACounterOffersMoreOnlyWhenSomebodySellsIt) {
	HudCounter* coins = AddCoins();
	EXPECT_FALSE(game.IsVisible("plus"));
	int clicks = 0;
	// A listener on onClick is what makes the plus appear; without one there would be nothing to
	// open.
	coins->onClick.Add(coins, [&clicks] { ++clicks; });
	game.Run();
	EXPECT_TRUE(game.IsVisible("plus"));
	game.Tap("coins");
	EXPECT_EQ(clicks, 1);
}

TEST_F(HudTest, ACounterTellsHowToGetMoreUntilSomebodySellsIt) {
	NewObject("GlobalViews", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(100);
		BaseView::Create<ToastMessageView>(canvas);
		canvas.AddComponent<GlobalUIManager>();
	});
	HudCounter* coins = AddCoins();
	// The advice is a function, so its text is made when it is needed. It is given only while
	// onClick has no listener, since a shop would be the better answer.
	coins->advice = [] { return "Look for coins!"; };
	const auto isTold = [&] {
		// Taking 1000 coins asks for more than the player has, which brings up the advice. The
		// further second lets the message go, so that it can't be mistaken for a new one in the
		// next call.
		DataManager::Coin().Add(-1000);
		game.Run(0.5f);
		const bool shows = game.Shows("Look for coins!");
		game.Run(1);
		return shows;
	};
	EXPECT_TRUE(isTold());
	coins->onClick.Add(coins, [] {});
	EXPECT_FALSE(isTold());
}

TEST_F(HudTest, TheBarStaysFullUntilTheNewLevelWasCelebrated) {
	HudLevel* level = hud.Add<HudLevel>(Hud::Top, "level", 0, DataManager::XP(), "xp");
	game.Run();
	// Read before the XP is added, because TergetXp gives the target of the next level afterwards.
	const int target = DataManager::XP().TergetXp();
	DataManager::XP().Add(target + 3);
	game.Run(3);
	// With target + 3 the level is already passed, yet the bar stands at target/target until
	// ShowNextLevel; then the 3 left over count towards the new target.
	EXPECT_TRUE(game.Shows(fmt::format("{}/{}", target, target)));
	level->ShowNextLevel();
	game.Run(2);
	EXPECT_TRUE(game.Shows(fmt::format("3/{}", DataManager::XP().TergetXp())));
	EXPECT_TRUE(game.Shows("2"));
}
