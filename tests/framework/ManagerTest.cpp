/*
 * Checks the order in which ManagerLoader brings managers to life and the rule of one instance per
 * manager type. The template number makes each test manager a type with its own instance, and
 * OnCreate notes that number in a shared list, which the fixture empties before each test.
 */
#include "engine/core/SceneTree.h"
#include "framework/Manager.h"
#include "framework/ManagerLoader.h"

#include <gtest/gtest.h>

static std::vector<int> created;

template <int number> struct TestManager : Manager<TestManager<number>> {
	bool doneAtOnce = false;
	void OnCreate() override {
		Manager<TestManager>::OnCreate();
		created.push_back(number);
		if (doneAtOnce)
			this->OnLoadingDone();
	}
};

struct ManagerTest : testing::Test {
	SceneTree scenes;
	std::vector<ManagerInstanceLoader*> managers;

	ManagerTest() { created.clear(); }

	template <int number> TestManager<number>* Add(LoadingType type) {
		// The hidden object keeps OnCreate from running, so a test can still set doneAtOnce and
		// the loader decides when each manager starts.
		SceneObject* object = scenes.ActiveScene().AddHiddenChild("Manager");
		auto* manager = object->AddComponent<TestManager<number>>();
		managers.push_back(object->AddComponent<ManagerInstanceLoader>(type));
		return manager;
	}
};

TEST_F(ManagerTest, AManualManagerHoldsBackAllAfterIt) {
	Add<1>(LoadingType::Auto);
	Add<2>(LoadingType::Manual)->doneAtOnce = true;
	Add<3>(LoadingType::Auto);
	TestManager<4>* slow = Add<4>(LoadingType::Manual);
	Add<5>(LoadingType::Auto);
	NewObject("Loader", [this](SceneObject& loader) { loader.AddComponent<ManagerLoader>()->managers = managers; });
	// Manager 2 reports at once and lets 3 and 4 follow before any frame has run. Manager 4 is
	// manual and silent, so 5 waits, however many frames pass, until OnLoadingDone.
	EXPECT_EQ(created, (std::vector{1, 2, 3, 4}));
	for (int i = 0; i < 10; ++i)
		scenes.Frame(0.1f);
	EXPECT_EQ(created.size(), 4u);
	EXPECT_FALSE(slow->IsLoaded());

	slow->OnLoadingDone();
	scenes.Frame(0.1f);
	EXPECT_EQ(created.back(), 5);
	EXPECT_TRUE(slow->IsLoaded());
}

TEST_F(ManagerTest, TheFirstInstanceStaysAndTheNextSceneTakesOver) {
	scenes.Register("Board", [](SceneObject& root) { root.AddComponent<TestManager<1>>(); });
	scenes.Load("Board");
	scenes.Frame(0.1f);
	TestManager<1>* first = TestManager<1>::Instance();
	ASSERT_TRUE(first);

	const Ref<SceneObject> second = NewObject("Second", [](SceneObject& object) { object.AddComponent<TestManager<1>>(); });
	scenes.Frame(0.1f);
	// The reference turns empty because the object of the second instance is destroyed, while the
	// first stays in charge.
	EXPECT_FALSE(second);
	EXPECT_EQ(TestManager<1>::Instance(), first);

	scenes.Unload("Board");
	scenes.Frame(0.1f);
	// Unloading the scene must give the instance free, or the manager of the reloaded scene would
	// be taken for a duplicate.
	EXPECT_EQ(TestManager<1>::Instance(), nullptr);
	scenes.Load("Board");
	scenes.Frame(0.1f);
	EXPECT_TRUE(TestManager<1>::Instance());
}
