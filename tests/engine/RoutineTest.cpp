/*
 * Runs a component's coroutines and an object's tweens in a headless game, and checks when they go
 * on and when they end. The routines of Waiter write into steps, so the order of the texts is the
 * order in which they went on; OnFrame writes there too while the component is enabled. Some
 * routines also copy the pointer held, whose use count tells whether a routine's locals have been
 * freed. A test starts a routine or tween first and then runs frames to carry it on.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Tween.h"

#include <gtest/gtest.h>

struct Waiter : Component {
	std::vector<std::string> steps;
	int ticks = 0;
	std::shared_ptr<int> held = std::make_shared<int>();

	Routine Count() {
		// The copy lives in the coroutine's frame, so held has a use count above 1 until that
		// frame is destroyed.
		const auto hold = held;
		for (int i = 0;; ++i) {
			steps.push_back(fmt::format("count {}", i));
			co_await NextFrame();
		}
	}
	Routine Inner() {
		co_await Seconds(0.05f);
		steps.push_back("inner");
	}
	Routine Outer() {
		steps.push_back("outer");
		co_await Inner();
		steps.push_back("after inner");
		co_await EndOfFrame();
		steps.push_back("end of frame");
	}
	Routine Tick() {
		for (;;) {
			co_await Seconds(1);
			++ticks;
		}
	}
	Routine Dance() {
		const std::string last = fmt::format("danced for a while, {} times", 2);
		for (int i = 0; i < 2; ++i)
			co_await ScaleTo(Object(), 2, 0.05f).With(Ease::OutBack).ThereAndBack().Then([this] { steps.push_back("step"); });
		// The condition refers to a local of the routine, which must stay where it is across the
		// waits. It also counts on two texts in steps, so the component has to be disabled, or
		// "frame" would be counted with them.
		co_await Until([&last, this] { return last.size() > 20 && steps.size() == 2; });
		steps.push_back(last);
	}
	Routine HideMyself() {
		const auto hold = held;
		Object().SetActive(false);
		steps.push_back("until the next wait");
		co_await NextFrame();
		steps.push_back("never");
	}
	Routine HideMyselfLater() {
		co_await NextFrame();
		// Here the object goes off while one routine waits for another, and both must end: neither
		// "never" may appear.
		co_await HideMyself();
		steps.push_back("never");
	}
	Routine AskAndHide() {
		const auto hold = held;
		// The condition is met in the same call that hides the object, and still the routine must
		// not go on.
		co_await Until([this] {
			Object().SetActive(false);
			return true;
		});
		steps.push_back("never");
	}
	void OnFrame() override { steps.push_back("frame"); }
};

struct LastWords : Component {
	Routine Say() {
		co_await NextFrame();
		ADD_FAILURE() << "a routine outlived its object";
	}
	void OnDestroy() override { Say(); }
};

class Routines_ : public testing::Test {
protected:
	HeadlessGame game;
	Waiter* waiter = NewObject("Waiter", [](SceneObject& object) { object.AddComponent<Waiter>(); })->GetComponent<Waiter>();
};

using Texts = std::vector<std::string>;

TEST_F(Routines_, RunAtOnceToTheirFirstWaitAndThenOnceAFrameAfterOnFrame) {
	waiter->Count();
	EXPECT_EQ(waiter->steps, (Texts{"count 0"}));
	game.Run();
	game.Run();
	EXPECT_EQ(waiter->steps, (Texts{"count 0", "frame", "count 1", "frame", "count 2"}));
}

TEST_F(Routines_, KeepTimeOverManyWaits) {
	waiter->Tick();
	for (int i = 0; i < 610; ++i)
		game.Run(0.1f);
	// 610 runs of 0.1 s make 61 s, and the 6000 frames of 1/60 s below add 100 more. The count
	// stays this close only if a wait hands on the time by which it overshot.
	EXPECT_NEAR(waiter->ticks, 61, 1);
	for (int i = 0; i < 100 * 60; ++i)
		game.engine->Frame(1 / 60.f);
	EXPECT_NEAR(waiter->ticks, 161, 1);
}

TEST_F(Routines_, WaitForOneAnotherAndForTheEndOfTheFrame) {
	Routine outer = waiter->Outer();
	// Without OnFrame the list holds the routines' texts alone. It also shows that disabling a
	// component, unlike hiding its object, lets its routines run on.
	waiter->SetEnabled(false);
	game.Run(0.2f);
	EXPECT_EQ(waiter->steps, (Texts{"outer", "inner", "after inner", "end of frame"}));
	EXPECT_FALSE(outer.IsRunning());
}

TEST_F(Routines_, WaitForMotions) {
	waiter->SetEnabled(false);
	waiter->Dance();
	game.Run(0.3f);
	EXPECT_EQ(waiter->steps, (Texts{"step", "step", "danced for a while, 2 times"}));
}

TEST_F(Routines_, EndWithTheirObjectWhereverItGoes) {
	const std::function<void()> ends[] = {
			[&] { waiter->Count(); game.Run(); waiter->Object().SetActive(false); },
			[&] { waiter->Count(); waiter->SetEnabled(false); waiter->Object().SetActive(false); },
			[&] { waiter->Count().Stop(); },
			[&] { waiter->HideMyself(); },
			[&] { waiter->HideMyselfLater(); },
			[&] { waiter->AskAndHide(); },
	};
	for (const auto& end : ends) {
		// Some endings take effect at once and some during the run that follows. What that run
		// writes is cleared, and the second run may add nothing but "frame".
		end();
		game.Run(0.1f);
		waiter->steps.clear();
		game.Run(0.1f);
		EXPECT_TRUE(std::ranges::all_of(waiter->steps, [](const auto& step) { return step == "frame"; }));
		EXPECT_EQ(waiter->held.use_count(), 1) << "what the routine held is let go";
		waiter->SetEnabled(true);
		waiter->Object().SetActive(true);
	}
}

TEST_F(Routines_, AComponentThatGoesLeavesNoneBehind) {
	waiter->Object().AddComponent<LastWords>();
	waiter->Count();
	waiter->Object().Destroy();
	game.Run(0.1f);
}

TEST(Tweens_, ReachTheirEndExactlyAndThenCallBack) {
	HeadlessGame game;
	SceneObject* coin = NewObject("Coin", [](SceneObject&) {});
	int done = 0;
	MoveTo(*coin, {10, 20}, 0.5f).Then([&] { ++done; });
	PunchScale(*coin, 0.3f, 0.4f);
	game.Run(0.25f);
	// Half the time has passed and the coin is beyond half of its 10, so the default ease runs
	// ahead of a linear one.
	EXPECT_GT(coin->position.x, 5);
	EXPECT_NE(coin->scale, Vec3(1, 1, 1));
	EXPECT_EQ(done, 0);
	game.Run(0.3f);
	EXPECT_EQ(coin->position, Vec3(10, 20));
	EXPECT_NEAR(coin->scale.x, 1, 1e-5);
	EXPECT_EQ(done, 1);
}

TEST(Tweens_, RepeatKillAndComplete) {
	HeadlessGame game;
	SceneObject* coin = NewObject("Coin", [](SceneObject&) {});
	int laps = 0, done = 0;
	float last = 0;
	Tween lap = Animate(*coin, 0.1f, [&](float t) {
		// A new lap shows as t falling below its last value. Three laps have two such falls, hence
		// 2 below.
		laps += t < last;
		last = t;
	}).With(Ease::Linear).Repeat(3).Then([&] { ++done; });
	game.Run(1);
	EXPECT_EQ(laps, 2);
	EXPECT_EQ(last, 1);
	EXPECT_EQ(done, 1);
	EXPECT_FALSE(lap.IsRunning());

	Tween endless = MoveTo(*coin, {10, 0}, 0.1f).Repeat().Then([&] { ++done; });
	game.Run(1);
	EXPECT_TRUE(endless.IsRunning());
	// Completing puts the coin at the end of the motion and calls back, even though the motion
	// repeats without end: done goes from 1 to 2.
	endless.Complete();
	EXPECT_EQ(coin->position.x, 10);
	EXPECT_EQ(done, 2);

	MoveTo(*coin, {0, 0}, 1).Then([&] { ++done; });
	After(*coin, 0.1f, [&] { done += 10; });
	// The motion is dropped together with its callback, while the delayed call still comes: 2 + 10
	// = 12.
	KillTweens(*coin);
	game.Run(2);
	EXPECT_EQ(coin->position.x, 10);
	EXPECT_EQ(done, 12) << "a delayed call is no motion";

	After(*coin, 0.1f, [&] { ADD_FAILURE(); });
	coin->Destroy();
	game.Run(1);
}
