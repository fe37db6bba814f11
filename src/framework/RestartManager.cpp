/*
 * Tears the game down and loads the intro scene again, in one coroutine with a fixed order. The
 * last loaded scene goes first, then all others except the restart scene, which carries this
 * coroutine and is unloaded last.
 */
#include "framework/RestartManager.h"

#include "engine/core/RunEnd.h"
#include "engine/core/SceneTree.h"
#include "framework/SceneManager.h"
#include "framework/views/BaseView.h"

Routine RestartManager::Restart() {
	SceneManager::Instance()->UnloadLastLoadedScene();
	BaseView::ResetViews();
	while (!SceneManager::Instance()->LoadedScene().empty())
		co_await NextFrame();

	SceneTree& scenes = SceneTree::Current();
	const auto& loaded = scenes.Root().Children();
	// Asked again in each frame: a board that was on its way may still arrive.
	while (loaded.size() > 1) {
		for (const auto& scene : loaded)
			if (scene->Name() != BuildInSceneName::RESTART_SCENE)
				scenes.Unload(scene->Name());
		co_await NextFrame();
	}

	// Runs between the two lives of the game: the old scenes are gone, and the new intro scene
	// isn't loaded yet.
	RunEnd::Call();
	scenes.Load(BuildInSceneName::INTRO_SCENE);
	while (!scenes.IsLoaded(BuildInSceneName::INTRO_SCENE))
		co_await NextFrame();

	scenes.Unload(BuildInSceneName::RESTART_SCENE);
}
