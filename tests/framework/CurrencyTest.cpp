/*
 * Checks how currencies are earned, spent and capped, how experience turns into levels, and how
 * energy grows back while the game runs, is closed or lies in the background. Listeners write what
 * they hear into one text, so the order of the messages is tested too. The energy tests move the
 * clock and compare the value, the countdown and the time of the last step.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/store/ContentFile.h"
#include "framework/CoroutineRunner.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/Season.h"
#include "framework/TimeManager.h"
#include "framework/currency/CurrencyAssets.h"

#include <gtest/gtest.h>

#include <climits>

struct CurrencyTest : testing::Test {
	HeadlessGame game;
	Tracked listener;
	// What listeners were told, in order.
	std::string told;

	void Note(const char* what, int amount) { told += fmt::format("{} {}, ", what, amount); }

	// The listeners are added after Init, so whatever Init itself reports doesn't reach them.
	template <class T> void Start(T& currency, int defaultValue) {
		currency.key = "Test";
		currency.defaultValue = defaultValue;
		currency.Init();
		currency.onCurrencyChange.Add(&listener, [this](int value) { Note("now", value); });
		currency.onCurrencySpend.Add(&listener, [this](int amount, Vec3) { Note("spent", amount); });
		currency.onCurrencyEarned.Add(&listener, [this](int amount, Vec3) { Note("earned", amount); });
		currency.onShortage.Add(&listener, [this](int missing) { Note("short", missing); });
	}
};

TEST_F(CurrencyTest, EarnsSpendsAndTellsWhenThereIsTooLittle) {
	// Spending 10 of 9 is refused: the value stays, the missing 1 is told and the callback isn't
	// called. An amount of 0 is told as spending, but without the callback. Sums stop at
	// 2000000000, though the message names the full amount, and INT_MAX plus 1 must not wrap
	// around. INT_MIN has no positive counterpart in an int, so its shortage is told as
	// 2147483647.
	const struct {
		int held, amount, left;
		const char* told;
	} cases[] = {
		{10, -10, 0, "now 0, spent 10, delivered 1, "},
		{9, -10, 9, "short 1, "},
		{9, 0, 9, "now 9, spent 0, "},
		{9, 5, 14, "now 14, earned 5, "},
		{1'999'999'999, 5, 2'000'000'000, "now 2000000000, earned 5, "},
		{-5, 0, 0, "now 0, spent 0, "},
		{INT_MAX, 1, 2'000'000'000, "now 2000000000, earned 1, "},
		{0, INT_MIN, 0, "short 2147483647, "},
	};
	Currency coins;
	Start(coins, 100);
	EXPECT_EQ(coins.Value(), 100);
	for (const auto& c : cases) {
		coins.SetValue(c.held);
		told.clear();
		coins.Add(c.amount, [this] { Note("delivered", 1); });
		EXPECT_EQ(coins.Value(), c.left);
		EXPECT_EQ(told, c.told) << c.held << " and " << c.amount;
	}
	EXPECT_FALSE(coins.IsSufficentValue(1));
	coins.RemoveAllCallback();
	told.clear();
	// Deleting brings the default back, so adding 1 to 100 gives 101; with the callbacks removed
	// nobody hears of it.
	coins.Delete();
	coins.Add(1);
	EXPECT_EQ(told, "");
	EXPECT_EQ(coins.Value(), 101);
}

TEST_F(CurrencyTest, ExperienceRaisesTheLevelOnceAtATime) {
	PlayerLevel level;
	level.key = "TestLevel";
	level.SetValue(1);
	XP xp;
	Start(xp, 0);
	xp.level = &level;
	// Indexed by level: level 1 needs 10 and level 2 needs 20. Level 3 lies past the end and is
	// the last, which is why TergetXp gives -1 there.
	xp.listOfXp = {0, 10, 20};
	xp.SetValue(5);

	const struct {
		// One level for each Add, even when there is enough for two: 5 + 30 - 10 leaves 25 at
		// level 2, and adding 0 then takes 20 and leaves 5 at level 3. At the top the 100 is not
		// added.
		int amount, xp, level;
	} cases[] = {{30, 25, 2}, {0, 5, 3}, {100, 5, 3}};
	for (const auto& c : cases) {
		xp.Add(c.amount);
		EXPECT_EQ(xp.Value(), c.xp);
		EXPECT_EQ(level.Value(), c.level);
	}
	EXPECT_EQ(xp.TergetXp(), -1);

	const struct {
		int xp;
		// Experience is first brought to exactly the 10 that level 1 needs, up from 4 or down from
		// 15, and then used up.
		const char* told;
	} forced[] = {{4, "now 10, earned 6, now 0, "}, {15, "now 10, spent 5, now 0, "}};
	for (const auto& c : forced) {
		level.SetValue(1);
		xp.SetValue(c.xp);
		told.clear();
		xp.ForceUpdateLevel();
		EXPECT_EQ(told, c.told);
		EXPECT_EQ(level.Value(), 2);
	}
	level.SetValue(3);
	told.clear();
	xp.ForceUpdateLevel();
	EXPECT_EQ(told, "");
}

struct EnergyTest : CurrencyTest {
	CurrencyTimeBase energy;
	// -1 stands for no tick heard; the tests put it back to see whether the countdown is running.
	int secondsLeft = -1, addedByTimer = 0;

	EnergyTest() {
		NewObject("Clock", [](SceneObject& clock) { clock.AddComponent<TimeManager>(); });
		energy.key = "Test";
		energy.defaultValue = 50;
		energy.unitTimeUpdate = 120;
		PlayerPrefbsHelper::SetSaveData(true);
		energy.onTimerTick.Add(&listener, [this](TimeSpan left) { secondsLeft = int(left.TotalSeconds()); });
		energy.onCurrencyUpdateByTimer.Add(&listener, [this](int amount) { addedByTimer += amount; });
	}

	// The last regeneration step lies that long back.
	double SinceLastStep() { return std::floor((Clock::Now() - energy.LastUpdateTime()).TotalSeconds()); }
	// Value and time are set before Init, because Init works out from them what has grown back.
	void Begin(int value, int secondsAgo) {
		energy.SetValue(value, Clock::Now() - TimeSpan::FromSeconds(secondsAgo));
		Start(energy, 50);
	}
};

TEST_F(EnergyTest, GrewBackWhileTheGameWasClosed) {
	// 250 seconds are two steps of 120 and 10 over, so 40 becomes 42 and the first tick, a second
	// ahead, says 109. A time 30 seconds in the future is moved to 90 ago, which leaves a wait of
	// 30. At 49 the cap cuts eight steps to one, and no tick follows. A value above the cap is
	// left alone, its time included.
	const struct {
		int value, secondsAgo, now, secondsLeft, stepAgo;
		const char* told;
	} cases[] = {
		{40, 250, 42, 109, 10, "earned 2"},
		{40, 119, 40, 0, 119, ""},
		{40, -30, 40, 29, 90, ""}, // The clock was set back.
		{49, 1000, 50, -1, 40, ""},
		{60, 1000, 60, -1, 1000, ""},
		{0, INT_MAX, 50, -1, 7, ""},
	};
	for (const auto& c : cases) {
		SCOPED_TRACE(fmt::format("{} since {} s", c.value, c.secondsAgo));
		energy.OnDestroy();
		secondsLeft = -1;
		int earned = 0;
		energy.onCurrencyEarned.Clear();
		energy.onCurrencyEarned.Add(&listener, [&](int amount, Vec3) { earned += amount; });
		energy.SetValue(c.value, Clock::Now() - TimeSpan::FromSeconds(c.secondsAgo));
		energy.Init();
		EXPECT_EQ(energy.Value(), c.now);
		EXPECT_EQ(secondsLeft, c.secondsLeft);
		EXPECT_EQ(SinceLastStep(), c.stepAgo);
		EXPECT_EQ(earned, c.told[0] ? 2 : 0);
	}
}

TEST_F(EnergyTest, GrowsBackWhileTheGameRuns) {
	Begin(50, 0);
	game.Run(10);
	EXPECT_EQ(secondsLeft, -1);
	energy.Add(-2);
	EXPECT_EQ(secondsLeft, 119);
	game.RunUntil([this] { return secondsLeft == 60; }, 70);
	// Spending while the countdown runs must not start it over, or frequent spending would put off
	// the next unit for ever.
	energy.Add(-1);
	EXPECT_EQ(secondsLeft, 60);
	game.RunUntil([this] { return energy.Value() == 48; }, 70);
	EXPECT_EQ(addedByTimer, 1);
	EXPECT_EQ(secondsLeft, 119);
	game.RunUntil([this] { return energy.Value() == 50; }, 250);
	secondsLeft = -1;
	game.Run(200);
	EXPECT_EQ(energy.Value(), 50);
	EXPECT_EQ(secondsLeft, -1);
}

// A computer that sleeps stops the frames without a word, and a slow one cuts them short.
TEST_F(EnergyTest, GrowsBackWhileTheFramesStandStill) {
	Begin(10, 0);
	game.Run(1);
	// With the second before it that makes 1261 seconds: ten steps and 61 over, so about 58 are
	// left on the countdown.
	Clock::SetNow(Clock::Now() + TimeSpan::FromMinutes(21));
	game.Run(0.5f);
	EXPECT_EQ(energy.Value(), 20);
	EXPECT_EQ(addedByTimer, 10);
	EXPECT_NEAR(secondsLeft, 58, 1);
	Clock::SetNow(Clock::Now() - TimeSpan::FromHours(30));
	game.Run(119);
	EXPECT_EQ(energy.Value(), 21);
	// The clock is still 22 hours behind where it was. Energy can only fill up here if the last
	// step was moved back along with the clock.
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(8));
	game.Run(0.5f);
	EXPECT_EQ(energy.Value(), 50);
}

TEST_F(EnergyTest, GrowsBackInTheBackground) {
	const struct {
		// Twenty seconds had passed before leaving: 20 + 300 is two steps and 80 over, which
		// leaves 39 after the tick, and 20 + 100 is exactly one step with a full wait ahead. After
		// a day the cap allows 40 of 720 steps.
		int away, value, added, secondsLeft, stepAgo;
	} cases[] = {{30, 10, 0, 69, 50}, {300, 12, 2, 39, 80}, {100, 11, 1, 119, 0}, {86400, 50, 40, -1, 20}};
	for (const auto& c : cases) {
		SCOPED_TRACE(c.away);
		energy.OnDestroy();
		energy.SetValue(10, Clock::Now() - TimeSpan::FromSeconds(20));
		energy.Init();
		addedByTimer = 0;
		secondsLeft = -1;
		game.Leave(TimeSpan::FromSeconds(c.away));
		EXPECT_EQ(energy.Value(), c.value);
		EXPECT_EQ(addedByTimer, c.added);
		EXPECT_EQ(secondsLeft, c.secondsLeft);
		EXPECT_EQ(SinceLastStep(), c.stepAgo);
	}
}

TEST_F(EnergyTest, LosesNothingWhenItsCountdownDiedWithTheBoard) {
	Begin(10, 0);
	game.Run(1);
	CoroutineRunner::AllCoroutiesStop();
	game.Run(600);
	EXPECT_EQ(energy.Value(), 10);
	// A change made while the countdown is dead must not touch the time of the last step. The
	// return then counts 602 seconds, five steps, on top of 11.
	energy.Add(1);
	EXPECT_GT(SinceLastStep(), 590);
	game.Leave(TimeSpan::FromSeconds(1));
	EXPECT_EQ(energy.Value(), 16);
}

TEST_F(EnergyTest, StandsStillInTheMapGameAndWhenPaused) {
	Begin(10, 0);
	GameMode::Current().kind = GameMode::MapGame;
	game.Leave(TimeSpan::FromHours(1));
	EXPECT_EQ(energy.Value(), 10);
	GameMode::Current().kind = GameMode::MainBoard;
	game.Leave(TimeSpan::FromSeconds(1));
	// The hour in the map game wasn't lost, just not counted yet: 3601 seconds are 30 steps. A
	// pause is different, as its time is never credited and the countdown goes on where it
	// stopped.
	EXPECT_EQ(energy.Value(), 40);

	energy.PauseTimer();
	const int left = secondsLeft;
	game.Leave(TimeSpan::FromHours(1));
	game.Run(200);
	EXPECT_EQ(energy.Value(), 40);
	energy.ResumeTimer();
	EXPECT_EQ(secondsLeft, left - 1);
}

TEST_F(EnergyTest, AShortageIsToldWhenSomeoneAsks) {
	Begin(3, 0);
	told.clear();
	// Unlike a plain currency, energy refuses in silence; the shortage is told by
	// IsSufficentValue.
	energy.Add(-4, [this] { Note("delivered", 1); });
	EXPECT_EQ(told, "");
	EXPECT_FALSE(energy.IsSufficentValue(4));
	EXPECT_EQ(told, "short 1, ");
	EXPECT_EQ((energy.FullTime() - Clock::Now()).TotalSeconds(), 47 * 120);
}

TEST_F(CurrencyTest, ASeasonPassRaisesTheCapAndFillsIt) {
	CurrencyTimeBaseEnergy energy;
	energy.key = "Test";
	energy.defaultEnergyValue = 50;
	energy.seasonalEventDefaultEnergy = 100;
	energy.unitTimeUpdate = 120;
	energy.SetValue(30);
	energy.Init();
	const struct {
		bool active, pass;
		// A season without a pass changes nothing. When it ends the cap falls back to 50, but the
		// 100 already held stay.
		int value, cap;
	} cases[] = {{true, false, 30, 50}, {true, true, 100, 100}, {false, false, 100, 50}};
	for (const auto& c : cases) {
		Season::Set(c.active, c.pass);
		EXPECT_EQ(energy.Value(), c.value);
		EXPECT_EQ(energy.defaultValue, c.cap);
	}
}

TEST(CurrencyAssets, AreSoundContent) {
	const CurrencyAssets& assets = CurrencyAssets::Get();
	EXPECT_EQ(assets.coin.defaultValue, 100);
	EXPECT_EQ(assets.energy.defaultValue, 120);
	EXPECT_EQ(assets.xP.listOfXp.size(), 60u);
	for (const std::string& mistake : ContentFile::Mistakes())
		EXPECT_EQ(mistake.find("currencies.json"), std::string::npos) << mistake;
}
