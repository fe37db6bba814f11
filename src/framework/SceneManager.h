// Decides which board is open. The base scene "Intro" stays; a board scene is loaded on top of it and unloaded again.
// Scenes that ship with the game are opened by the engine, all others by whoever fetches them (remoteScenes). The last
// board's name is saved, so that the game opens where it was left.
#pragma once

#include "engine/core/Routine.h"
#include "framework/BuildInSceneName.h"
#include "framework/Manager.h"
#include "framework/SceneEntry.h"

#include <string>

class SceneManager : public Manager<SceneManager> {
public:
	using Action = std::function<void()>;

	// Fetches and opens a scene that doesn't ship with the game, or closes it, and answers whether that went well.
	struct RemoteScenes {
		using Operation = std::function<void(const std::string& sceneName, std::function<void(bool done)> answer)>;
		Operation load, unload;
	};
	RemoteScenes remoteScenes;

	// Before the game starts, for every scene.
	static void Register(const std::string& sceneName, SceneEntry entry);

	// The board that is open, or that the next start opens.
	static std::string CurrentScene();
	static void SetCurrentScene(const std::string& sceneName);
	// Falls back to the main board when the current scene isn't available any more.
	static void UpdateLastLoadedScene();

	// A scene that can't be opened is replaced by the main board.
	void LoadScene(const std::string& sceneName, Action onLoadingDone = {});
	// With showSceneLoadView, a view covers the screen until it is done. Afterwards all waits of CoroutineRunner stop,
	// also those that onUnloadingDone started.
	void UnloadScene(const std::string& sceneName, Action onUnloadingDone = {}, bool showSceneLoadView = false);
	void UnloadAndLoadScene(const std::string& unloadName, const std::string& loadName, Action onLoadingDone = {},
							bool showSceneLoadView = false);
	void LoadLastLoadedScene(Action onLoadingDone = {});
	void UnloadLastLoadedScene(Action onUnloadingDone = {}, bool showSceneLoadView = false);

	// Closes everything and starts again from the saved data.
	void RestartGame();

private:
	static bool IsBuildIn(const std::string& sceneName);
	Routine LoadBuildIn(std::string sceneName, Action done);
	Routine UnloadBuildIn(std::string sceneName, Action done);

	// What is really open; the saved name may be gone or ahead of it.
	std::string loadedScene;
};
