/*
 * Checks ticks, pauses, visits, waits and periods against a clock that the tests move themselves.
 * Run lets frames pass, Leave lets the game be away for a while, and SetNow moves the clock while
 * the game stays open. The three differ in what they trigger, so the tests for visits and waits
 * use more than one of them.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "framework/CoroutineRunner.h"
#include "framework/Period.h"
#include "framework/TimeManager.h"

#include <gtest/gtest.h>

struct TimeTest : testing::Test, Tracked {
	HeadlessGame game;
	TimeManager* time = game.engine->scenes.ActiveScene().AddComponent<TimeManager>();
};

TEST_F(TimeTest, TicksOnceASecond) {
	std::vector<DateTime> ticks;
	time->timerTickEvent.Add(this, [&](DateTime now) { ticks.push_back(now); });
	game.Run(3.5f);
	ASSERT_EQ(ticks.size(), 3u);
	EXPECT_NEAR((ticks[2] - ticks[1]).TotalSeconds(), 1, 0.05);
}

TEST_F(TimeTest, TellsHowLongTheGameWasAway) {
	std::vector<std::pair<bool, int>> notices;
	time->onTimerPause.Add(this, [&](bool paused, TimeSpan away) { notices.emplace_back(paused, int(away.TotalSeconds())); });
	// Some platforms resume before they ever paused.
	time->OnPause(false);
	game.Leave(TimeSpan::FromSeconds(90));
	// The early resume is reported with no time away, and only the real absence gives 90 seconds.
	EXPECT_EQ(notices, (std::vector<std::pair<bool, int>>{{false, 0}, {true, 0}, {false, 90}}));
}

TEST_F(TimeTest, AVisitBeginsAfterANightInAGameThatIsNeverClosed) {
	int visits = 0;
	TimeManager::onNewVisit.Add(this, [&visits] { ++visits; });
	const auto sleep = [this](double hours) {
		// One jump followed by a single frame, as on a device that slept without pausing the game.
		Clock::SetNow(Clock::Now() + TimeSpan::FromHours(hours));
		game.Run();
	};
	const auto touch = [this] { game.Tap(Vec2{500, 900}); };
	sleep(5);
	touch();
	game.Leave(TimeSpan::FromHours(5));
	game.Run();
	touch();
	// Five hours are too short for a new visit, and the touches in between keep two such gaps from
	// adding up to ten.
	EXPECT_EQ(visits, 0);
	sleep(8);
	EXPECT_EQ(visits, 1);
	game.Leave(TimeSpan::FromHours(8));
	game.Run();
	EXPECT_EQ(visits, 2);
	// The device wakes for a moment in the middle of the night.
	sleep(4);
	sleep(4);
	// With no touch between them, the two sleeps of four hours count together as eight.
	EXPECT_EQ(visits, 3);
	// It stays awake, and the player comes in the morning.
	for (int i = 0; i < 8 * 60 * 2; ++i)
		sleep(1 / 120.);
	// 960 steps of 30 seconds are also eight hours, but no single jump shows that the player was
	// away, so the visit waits for the touch.
	EXPECT_EQ(visits, 3);
	touch();
	touch();
	EXPECT_EQ(visits, 4);
}

TEST_F(TimeTest, WaitsForAClockTime) {
	int calls = 0;
	const auto count = [&] { ++calls; };
	CoroutineRunner::WaitAndInvoke(TimeManager::Now() - TimeSpan::FromSeconds(1), count);
	// A time that has passed calls at once, without a frame.
	EXPECT_EQ(calls, 1);

	CoroutineRunner::WaitAndInvoke(TimeManager::Now() + TimeSpan::FromSeconds(2.5), count);
	game.Run(2.4f);
	EXPECT_EQ(calls, 1);
	// The time is checked at intervals, so the call may come late. 4.6 seconds in all leave room
	// for that after the 2.5 that were asked for.
	game.Run(2.2f);
	EXPECT_EQ(calls, 2);

	CoroutineRunner::WaitAndInvoke(TimeManager::Now() + TimeSpan::FromHours(1), count);
	game.Leave(TimeSpan::FromHours(2));
	game.Run(2.1f);
	EXPECT_EQ(calls, 3);
}

TEST_F(TimeTest, WaitsRunUntilTheyAreStopped) {
	int once = 0, repeated = 0, stopped = 0;
	CoroutineRunner::Wait(0.5f, [&] { ++once; });
	// An empty action is allowed and must not break the frame in which its time comes.
	CoroutineRunner::Wait(0.5f, {});
	CoroutineRunner::InvokeRepeat(1, [&] { ++repeated; });
	Routine handle = CoroutineRunner::InvokeRepeat(1, [&] { ++stopped; });
	game.Run(1.5f);
	handle.Stop();
	game.Run(1);
	CoroutineRunner::AllCoroutiesStop();
	game.Run(2);
	EXPECT_EQ(once, 1);
	// The ticks at one and two seconds count, and the stop at 2.5 comes before the third. The
	// other one was stopped at 1.5, after its first.
	EXPECT_EQ(repeated, 2);
	EXPECT_EQ(stopped, 1);
}

TEST_F(TimeTest, PeriodsGoOnWhileNobodyPlays) {
	const DateTime now = TimeManager::Now();
	const TimeSpan hour = TimeSpan::FromHours(1);
	const TimeSpan sixHours = TimeSpan::FromHours(6);
	const struct { TimeSpan end; double left; } repeating[] = {
			{TimeSpan::FromHours(2), 2}, {TimeSpan::FromMinutes(-100), 6 - 100 / 60.}, {TimeSpan::FromHours(-30), 6}, {TimeSpan::FromDays(365) + hour, 1}};
	for (const auto& [end, left] : repeating)
		EXPECT_NEAR(Period::Repeating(now + end, sixHours).Left().TotalHours(), left, 0.01) << end.TotalHours();
	// A clock that was a year ahead costs no year.
	EXPECT_EQ(Period::EndingAt(now + TimeSpan::FromDays(365), sixHours).Left(), sixHours);
	EXPECT_TRUE(Period::EndingAt(now - hour, sixHours).IsOver());

	int calls = 0;
	Period::At(*time, now + hour, [&] { ++calls; });
	game.Run(1);
	EXPECT_EQ(calls, 0);
	// The hour passes while the game is away, and the call must follow once on return.
	game.Leave(hour);
	game.Run(1);
	EXPECT_EQ(calls, 1);
}
