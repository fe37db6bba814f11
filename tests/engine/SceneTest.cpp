/*
 * Checks the life of objects, components and scenes in a headless game: in which order their hooks
 * come, how often, and what happens when a hook changes the tree it is called from. Recorder
 * components append their name and hook to the shared list hooks, and the tests compare that list
 * or count in it. Loading and destroying take effect while a frame runs, so most tests change
 * something, call game.Run and then look at the list.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

using Texts = std::vector<std::string>;

// Shared by the recorders of a test. It lies outside the fixture, so it is still there for hooks
// that are called while the game is being torn down.
static Texts hooks;

// Writes down its hooks, and does something in one of them.
struct Recorder : Component {
	explicit Recorder(std::string name, std::string at = {}, std::function<void(Recorder&)> act = {})
		: name(std::move(name)), at(std::move(at)), act(std::move(act)) {}

	void OnCreate() override { Note("create"); }
	void OnEnable() override { Note("enable"); }
	void OnStart() override { Note("start"); }
	void OnFrame() override { Note("frame"); }
	void OnDisable() override { Note("disable"); }
	void OnDestroy() override { Note("destroy"); }
	void OnPause(bool paused) override { Note(paused ? "pause" : "resume"); }
	void OnQuit() override { Note("quit"); }

	// The hook is written down before the act runs, so whatever the act sets off stands after it
	// in the list.
	void Note(const std::string& hook) {
		hooks.push_back(name + " " + hook);
		if (hook == at)
			act(*this);
	}

	std::string name, at;
	std::function<void(Recorder&)> act;
};

class Scene : public testing::Test {
protected:
	Scene() { hooks.clear(); }

	// Empties the list as it hands it over, so the next comparison sees just what came since.
	static Texts Taken() { return std::exchange(hooks, {}); }
	static int Count(const std::string& hook) { return int(std::ranges::count(hooks, hook)); }

	HeadlessGame game;
};

TEST_F(Scene, CreatesAllBeforeItStartsAnyAndAnObjectLivesThroughItsHooksInOrder) {
	game.engine->scenes.Register("Board", [](SceneObject& root) {
		root.AddChild("A", [](SceneObject& a) {
			a.AddComponent<Recorder>("a");
			a.AddChild("B")->AddComponent<Recorder>("b");
		});
		// A hidden child is not created, so its recorder gets no hook at all, not even when the
		// scene is unloaded at the end.
		root.AddHiddenChild("C")->AddComponent<Recorder>("c");
	});
	ASSERT_TRUE(game.engine->scenes.Load("Board"));
	EXPECT_FALSE(game.engine->scenes.IsLoaded("Board"));
	game.Run();
	EXPECT_TRUE(game.engine->scenes.IsLoaded("Board"));
	EXPECT_EQ(Taken(), (Texts{"a create", "a enable", "b create", "b enable", "a start", "b start", "a frame", "b frame"}));

	SceneObject* b = game.Find("B");
	b->SetActive(false);
	game.Run();
	EXPECT_EQ(Taken(), (Texts{"b disable", "a frame"}));
	b->SetActive(true);
	EXPECT_EQ(Taken(), (Texts{"b enable"}));

	Ref<SceneObject> a = game.Find("A");
	a->Destroy();
	// Destroying twice, or destroying a child of something already dying, must not repeat any
	// hook. The object itself stays until the frame has run, which is why the Ref still holds.
	a->Destroy();
	b->Destroy();
	EXPECT_TRUE(a);
	game.Run();
	EXPECT_FALSE(a);
	// Disabling goes from the parent down and destroying from the children up, so a parent is
	// still there while its child is destroyed.
	EXPECT_EQ(Taken(), (Texts{"a disable", "b disable", "b destroy", "a destroy"}));

	ASSERT_TRUE(game.engine->scenes.Unload("Board"));
	game.Run();
	EXPECT_FALSE(game.engine->scenes.IsLoaded("Board"));
	EXPECT_EQ(Taken(), Texts{}) << "c was never created";
}

TEST_F(Scene, ScenesStandSideBySideAndTheFirstOneTakesTheRest) {
	static Texts errors;
	errors.clear();
	logSink = [](const std::string& line, bool) { errors.push_back(line); };
	SceneTree& scenes = game.engine->scenes;
	EXPECT_FALSE(scenes.Load("Nowhere"));
	EXPECT_FALSE(scenes.Unload("Nowhere"));
	logSink = nullptr;
	EXPECT_EQ(errors, (Texts{"There is no scene Nowhere", "Scene Nowhere is not loaded"}));

	for (const char* name : {"Intro", "Board"}) {
		scenes.Register(name, [](SceneObject&) {});
		scenes.Load(name);
	}
	game.Run();
	// Intro was loaded first and so is the active scene. An object made without a parent goes
	// there, and unloading Board must leave it alone.
	SceneObject* coin = NewObject("Coin", [](SceneObject&) {});
	EXPECT_EQ(coin->Parent()->Name(), "Intro");
	scenes.Unload("Board");
	game.Run();
	EXPECT_TRUE(game.Find("Coin"));
}

TEST_F(Scene, PauseAndQuitReachWhatIsSwitchedOnAndTimeStandsStill) {
	NewObject("A", [](SceneObject& a) { a.AddComponent<Recorder>("a"); });
	NewObject("B", [](SceneObject& b) { b.AddComponent<Recorder>("b"); })->SetActive(false);
	game.Run();
	Taken();
	game.engine->Pause(true);
	// Pausing a paused game must not call the hook again: the list below has one "a pause". B is
	// switched off and hears nothing.
	game.engine->Pause(true);
	const double before = Clock::RunningTime();
	game.Run(1);
	EXPECT_EQ(Clock::RunningTime(), before);
	game.engine->Pause(false);
	game.engine->Quit();
	EXPECT_EQ(Taken(), (Texts{"a pause", "a resume", "a quit"}));
}

TEST_F(Scene, AnObjectThatHidesItselfWhileBeingCreatedIsEnabledOnceWhenShown) {
	SceneObject* popup = NewObject("Popup", [](SceneObject& popup) {
		// The first component hides the object in its own OnCreate. That holds back its OnEnable
		// and the creation of the second component until the object is shown, and then the first
		// is not created again.
		popup.AddComponent<Recorder>("a", "create", [](Recorder& a) { a.Object().SetActive(false); });
		popup.AddComponent<Recorder>("b");
	});
	EXPECT_EQ(Taken(), (Texts{"a create"}));
	popup->SetActive(true);
	EXPECT_EQ(Taken(), (Texts{"a enable", "b create", "b enable"}));
}

TEST_F(Scene, ADisabledComponentIsCreatedWithItsObject) {
	Recorder* a = nullptr;
	NewObject("A", [&](SceneObject& object) {
		a = object.AddComponent<Recorder>("a");
		a->SetEnabled(false);
	});
	game.Run();
	EXPECT_EQ(Taken(), (Texts{"a create"}));
	a->SetEnabled(true);
	game.Run();
	EXPECT_EQ(Taken(), (Texts{"a enable", "a start", "a frame"}));
}

// Whatever a hook does to the tree, every object is switched on and off exactly once.
TEST_F(Scene, HooksMayRearrangeTheTreeThatIsBeingSwitched) {
	SceneObject* shelf = NewObject("Shelf", [](SceneObject&) {});
	// Moves to another parent, moves among the siblings, additions and removals: the ways in which
	// a hook can change the list of children or components that is being walked through.
	const std::function<void(Recorder&)> acts[] = {
			[=](Recorder& r) { r.Object().SetParent(shelf); },
			[](Recorder& r) { r.Object().SetAsLastSibling(); },
			[](Recorder& r) { r.Object().SetSiblingIndex(0); },
			[](Recorder& r) { r.Object().Parent()->AddChild("New")->AddComponent<Recorder>("new"); },
			[](Recorder& r) { r.Object().AddComponent<Recorder>("new"); },
			[](Recorder& r) { r.Object().Destroy(); },
			[](Recorder& r) { r.Object().Parent()->DestroyChildren(); },
	};
	for (const char* hook : {"create", "enable", "start", "frame", "disable", "destroy"}) {
		int number = 0;
		for (const auto& act : acts) {
			SCOPED_TRACE(fmt::format("{} {}", hook, number++));
			Taken();
			SceneObject* parent = NewObject("Parent", [&](SceneObject& parent) {
				// Three siblings get the act but just b is told when to run it, so that a and c
				// stand for the neighbours a careless walk would skip or visit twice.
				for (const char* name : {"a", "b", "c"})
					parent.AddChild(name)->AddComponent<Recorder>(name, *name == 'b' ? hook : "", act);
			});
			for (const char* enabled : {"a enable", "b enable", "c enable"})
				EXPECT_EQ(Count(enabled), 1) << enabled;
			game.Run();
			parent->Destroy();
			game.Run();
			// b is left out because the first act moves it to the shelf, where it outlives its
			// parent.
			for (const char* gone : {"a disable", "a destroy", "c disable", "c destroy"})
				EXPECT_EQ(Count(gone), 1) << gone;
			shelf->DestroyChildren();
			game.Run();
			// How many "new" ones appear depends on the act and the hook, and may be none.
			// Whatever was switched on must have been destroyed by now.
			EXPECT_EQ(Count("new enable"), Count("new destroy"));
		}
	}
}

TEST_F(Scene, ADyingObjectCantBeSwitchedOnAgain) {
	SceneObject* a = NewObject("A", [](SceneObject& a) {
		// Destroying disables the object, and the hook then tries to switch it on again. A second
		// "a enable" would mean that a dying object had come back to life.
		a.AddComponent<Recorder>("a", "disable", [](Recorder& r) {
			r.Object().SetActive(false);
			r.Object().SetActive(true);
		});
	});
	a->Destroy();
	game.Run(0.1f);
	EXPECT_EQ(Count("a enable"), 1);
}

TEST_F(Scene, AReParentedObjectKeepsItsPlaceInTheWorldOrAtItsParent) {
	SceneObject* big = NewObject("Big", [](SceneObject& big) {
		big.position = {10, 0, 5};
		big.scale = {2, 2, 2};
	});
	SceneObject* item = NewObject("Item", [](SceneObject& item) { item.position = {4, 2, 1}; });
	item->SetParent(big, true);
	EXPECT_EQ(item->WorldPosition(), Vec3(4, 2, 1));
	// The parent stands at (10, 0, 5) with scale 2, so the place relative to it is ((4 - 10) / 2,
	// 2 / 2, (1 - 5) / 2) = (-3, 1, -2).
	EXPECT_EQ(item->position, Vec3(-3, 1, -2));
	item->SetParent(nullptr);
	// Without the second argument the local position is kept, and at the root it becomes the
	// position in the world.
	EXPECT_EQ(item->WorldPosition(), Vec3(-3, 1, -2));
	big->SetParent(item);
	// Now big stands under item, so this call would close a circle. It must leave item where it
	// is.
	item->SetParent(big);
	EXPECT_EQ(item->Parent(), &game.engine->scenes.ActiveScene()) << "an object can't stand under its own child";
}
