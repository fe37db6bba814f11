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

	// Opens a scene that doesn't ship with the game, when it has been fetched, and closes it. The scene is registered here
	// like any other, and opens in the scene tree under its name.
	struct RemoteScenes {
		using Operation = std::function<void(const std::string& sceneName, std::function<void(bool done)> answer)>;
		Operation load, unload;
	};
	RemoteScenes remoteScenes;

	// Before the game starts, for every scene.
	static void Register(const std::string& sceneName, SceneEntry entry);
	// There is such a scene, and it can be opened now.
	static bool IsAvailable(const std::string& sceneName);

	// The board that is open, or that the next start opens.
	static std::string CurrentScene();
	static void SetCurrentScene(const std::string& sceneName);
	// The board that really stands, or is about to. Empty if there is none.
	const std::string& LoadedScene() const { return loadedScene; }
	// Falls back to the main board when the current scene isn't available any more.
	static void UpdateLastLoadedScene();

	// The main board opens instead of a scene that can't be opened.
	void LoadScene(const std::string& sceneName, Action onLoadingDone = {});
	// With showSceneLoadView, a view covers the screen until it is done. Afterwards all waits of CoroutineRunner stop,
	// also those that onUnloadingDone started.
	void UnloadScene(const std::string& sceneName, Action onUnloadingDone = {}, bool showSceneLoadView = false);
	void UnloadAndLoadScene(const std::string& unloadName, const std::string& loadName, Action onLoadingDone = {},
							bool showSceneLoadView = false);
	void LoadLastLoadedScene(Action onLoadingDone = {});
	// Closes the board that stands, whatever the saved name says.
	void UnloadLastLoadedScene(Action onUnloadingDone = {}, bool showSceneLoadView = false);

	// Closes everything and starts again from the saved data.
	void RestartGame();

private:
	Routine LoadBuildIn(std::string sceneName, Action onLoadingDone);
	Routine UnloadBuildIn(std::string sceneName, Action onUnloadingDone);
	void LoadingDone(const std::string& sceneName, bool loaded, const Action& onLoadingDone);

	std::string loadedScene;
	bool restarting = false;
};
