/*
 * Takes the scene manager through opening, changing and closing boards and through restarts, with
 * scenes that are registered here and hold little or nothing. The island is the one remote scene:
 * its loading and unloading go through two functions that the fixture supplies and that answer
 * after a short delay. Two flags let a test make the island unavailable or its loading fail. Tests
 * compare the names of the loaded scenes with the remembered current scene, which need not agree.
 */
#include "engine/app/HeadlessGame.h"
#include "engine/core/Tween.h"
#include "framework/CoroutineRunner.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/RestartManager.h"
#include "framework/SceneManager.h"

#include <gtest/gtest.h>

static const std::string island = BuildInSceneName::ACTIVE_SCENE;

struct SceneManagerTest : testing::Test {
	// The counter and the flags must stand before the game, because building it already runs the
	// Intro scene, which counts. Declared after it, they would be set only once that has happened.
	int intros = 0;
	bool islandAvailable = true, islandFetched = true;
	HeadlessGame game{[this](Engine& engine) {
		SceneManager::Register("Intro", {[this](SceneObject& root) {
			root.AddComponent<SceneManager>();
			++intros;
		}, {}});
		SceneManager::Register("RestartScene", {[](SceneObject& root) { root.AddComponent<RestartManager>(); }, {}});
		SceneManager::Register("GamePlay", {[](SceneObject&) {}, {}});
		SceneManager::Register(island, {[](SceneObject&) {}, [this] { return islandAvailable; }});
		engine.scenes.Load("Intro");
		engine.Frame(0);
	}};

	SceneManagerTest() { FetchIslands(); }

	SceneManager& Scenes() { return *SceneManager::Instance(); }
	// Has to be called again after each restart, since the new Intro scene brings a new manager
	// without these functions.
	void FetchIslands() {
		SceneTree& tree = game.engine->scenes;
		Scenes().remoteScenes = {[this, &tree](const std::string& name, std::function<void(bool)> answer) {
									 if (islandFetched)
										 tree.Load(name);
									 // The answer comes 0.1 seconds later, as from a real
									 // download, and a failed one loads nothing.
									 After(tree.ActiveScene(), 0.1f, [this, answer] { answer(islandFetched); });
								 },
								 [&tree](const std::string& name, std::function<void(bool)> answer) {
									 tree.Unload(name);
									 After(tree.ActiveScene(), 0.1f, [answer] { answer(true); });
								 }};
	}
	void Open(const std::string& name) {
		bool opened = false;
		Scenes().LoadScene(name, [&] { opened = true; });
		game.RunUntil([&] { return opened; });
	}
	std::vector<std::string> Loaded() {
		std::vector<std::string> names;
		for (const auto& scene : game.engine->scenes.Root().Children())
			names.push_back(scene->Name());
		return names;
	}
};

TEST_F(SceneManagerTest, TravelsBetweenBoards) {
	EXPECT_EQ(SceneManager::CurrentScene(), "GamePlay");
	Open("GamePlay");
	EXPECT_EQ(Loaded(), (std::vector<std::string>{"Intro", "GamePlay"}));

	bool arrived = false, late = false;
	// Ends the wait below should the journey never finish. It must also be cancelled by the change
	// of scenes, which is why late is still false two seconds later.
	CoroutineRunner::Wait(1, [&] { late = true; });
	Scenes().UnloadAndLoadScene("GamePlay", island, [&] { arrived = true; });
	game.RunUntil([&] { return arrived || late; });
	EXPECT_EQ(Loaded(), (std::vector<std::string>{"Intro", island}));

	Scenes().UnloadLastLoadedScene();
	game.Run(2);
	EXPECT_FALSE(game.engine->scenes.IsLoaded(island));
	EXPECT_FALSE(late);
	// Closing a board does not change which one is remembered.
	EXPECT_EQ(SceneManager::CurrentScene(), island);
}

TEST_F(SceneManagerTest, TheMainBoardOpensInsteadOfWhatCannotBeOpened) {
	islandFetched = false;
	// The callback must come even though the download fails, for Open waits for it.
	Open(island);
	EXPECT_EQ(Loaded().back(), "GamePlay");
	EXPECT_EQ(SceneManager::CurrentScene(), "GamePlay");

	// One name is registered but not available, the other was never registered.
	for (const char* gone : {island.c_str(), "NoSuchScene"}) {
		islandAvailable = false;
		SceneManager::SetCurrentScene(gone);
		SceneManager::UpdateLastLoadedScene();
		EXPECT_EQ(SceneManager::CurrentScene(), "GamePlay");
	}
	islandAvailable = true;
	SceneManager::SetCurrentScene(island);
	SceneManager::UpdateLastLoadedScene();
	EXPECT_EQ(SceneManager::CurrentScene(), island);
}

TEST_F(SceneManagerTest, RestartClosesWhateverStands) {
	const auto restart = [&] {
		const int before = intros;
		Scenes().RestartGame();
		// A second request during a restart must not start another, so the Intro scene is built
		// exactly once more.
		Scenes().RestartGame();
		game.RunUntil([&] { return intros > before && !game.engine->scenes.IsLoaded("RestartScene"); });
		game.Run(0.5f);
		EXPECT_EQ(intros, before + 1);
		EXPECT_EQ(Loaded(), std::vector<std::string>{"Intro"});
		FetchIslands();
	};
	restart();

	Open(island);
	restart();
	EXPECT_EQ(SceneManager::CurrentScene(), island);

	// After a wipe the saved name is another than that of the board that stands.
	Open(island);
	PlayerPrefbsHelper::DeleteAllLocalSaveKey();
	restart();

	// No frame passes between this request and the restart that must clear it away.
	Scenes().LoadScene("GamePlay");
	restart();
	Scenes().RestartGame();
	Scenes().remoteScenes.load = {};
	// The board is loaded past the manager, in two different frames of a restart that has already
	// begun, and still only Intro may remain.
	game.engine->scenes.Load("GamePlay");
	game.Run();
	game.engine->scenes.Load("GamePlay");
	restart();
	Scenes().LoadScene(island);
	restart();
}
