/*
 * Opens and closes boards and keeps the current one's name twice: saved, for the next start, and
 * in loadedScene, for what stands now. LoadScene and UnloadScene choose between the engine's scene
 * tree and the remoteScenes operations; the ways meet again in LoadingDone and in the local done,
 * which run the caller's callback. A board that fails to load gives way to the gameplay scene.
 * Once a restart is under way, LoadScene does nothing more.
 */
#include "framework/SceneManager.h"

#include "engine/core/Log.h"
#include "engine/core/SceneTree.h"
#include "framework/CoroutineRunner.h"
#include "framework/GlobalUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SoundManager.h"
#include "framework/views/SceneLoadingView.h"
#include "framework/views/ToastMessageView.h"

#include <map>

static const std::string lastLoadedSceneName = "LastLoadedSceneName";
static std::map<std::string, std::function<bool()>> availability;

static bool IsBuildIn(const std::string& sceneName) {
	return sceneName == BuildInSceneName::GAMEPLAY_SCENE || sceneName == BuildInSceneName::CUT_SCENE_SCENE ||
		   sceneName == BuildInSceneName::INTRO_SCENE || sceneName == BuildInSceneName::RESTART_SCENE;
}

static void ShowSceneLoadingView(bool show) {
	SceneLoadingView* view = GlobalUIManager::GetView<SceneLoadingView>();
	if (!view)
		return;
	if (show)
		view->Show();
	else
		view->Hide();
}

void SceneManager::Register(const std::string& sceneName, SceneEntry entry) {
	SceneTree::Current().Register(sceneName, std::move(entry.build));
	availability[sceneName] = std::move(entry.available);
}

std::string SceneManager::CurrentScene() {
	return PlayerPrefbsHelper::GetString(lastLoadedSceneName, BuildInSceneName::GAMEPLAY_SCENE);
}

void SceneManager::SetCurrentScene(const std::string& sceneName) {
	PlayerPrefbsHelper::SetString(lastLoadedSceneName, sceneName);
}

bool SceneManager::IsAvailable(const std::string& sceneName) {
	const auto available = availability.find(sceneName);
	// A name that was never registered isn't available; one registered with an empty check is,
	// without a call.
	return available != availability.end() && (!available->second || available->second());
}

void SceneManager::UpdateLastLoadedScene() {
	if (!IsAvailable(CurrentScene()))
		SetCurrentScene(BuildInSceneName::GAMEPLAY_SCENE);
}

void SceneManager::LoadScene(const std::string& sceneName, Action onLoadingDone) {
	if (restarting)
		return;
	// Both names are set before the scene has loaded, so LoadedScene gives the new one during the
	// wait. On failure LoadingDone clears loadedScene, and the fallback saves the gameplay scene's
	// name over this one.
	SetCurrentScene(sceneName);
	loadedScene = sceneName;
	if (SoundManager* sounds = SoundManager::Instance())
		sounds->PlayBgSound(sceneName);
	if (IsBuildIn(sceneName))
		LoadBuildIn(sceneName, std::move(onLoadingDone));
	else if (remoteScenes.load)
		remoteScenes.load(sceneName, [self = Ref<SceneManager>(this), sceneName, onLoadingDone](bool loaded) {
			if (self)
				self->LoadingDone(sceneName, loaded, onLoadingDone);
		});
	else
		LoadingDone(sceneName, false, onLoadingDone);
}

// Name and callback come by value, since the routine still needs them after a wait, when the
// caller's references may be gone.
Routine SceneManager::LoadBuildIn(std::string sceneName, Action onLoadingDone) {
	SceneTree& scenes = SceneTree::Current();
	const bool found = scenes.IsLoaded(sceneName) || scenes.Load(sceneName);
	while (found && !scenes.IsLoaded(sceneName))
		co_await NextFrame();
	LoadingDone(sceneName, found, onLoadingDone);
}

void SceneManager::LoadingDone(const std::string& sceneName, bool loaded, const Action& onLoadingDone) {
	if (!loaded) {
		LogError("Scene {} can't be opened", sceneName);
		loadedScene.clear();
		// The fallback itself has failed, and trying it again could go round without end. No board
		// stands then, and onLoadingDone doesn't run.
		if (sceneName == BuildInSceneName::GAMEPLAY_SCENE)
			return;
		ToastMessageView::Tell("This place can't be opened now");
		LoadScene(BuildInSceneName::GAMEPLAY_SCENE, onLoadingDone);
		return;
	}
	if (onLoadingDone)
		onLoadingDone();
}

void SceneManager::UnloadScene(const std::string& sceneName, Action onUnloadingDone, bool showSceneLoadView) {
	if (showSceneLoadView)
		ShowSceneLoadingView(true);
	// Holds its own copy of the name: UnloadLastLoadedScene passes loadedScene itself, which is
	// emptied below.
	const auto done = [self = Ref<SceneManager>(this), sceneName, onUnloadingDone, showSceneLoadView] {
		if (!self)
			return;
		if (self->loadedScene == sceneName)
			self->loadedScene.clear();
		if (showSceneLoadView)
			ShowSceneLoadingView(false);
		if (onUnloadingDone)
			onUnloadingDone();
		CoroutineRunner::AllCoroutiesStop();
	};
	// A scene that isn't loaded counts as closed at once. The answer of a remote unload is not
	// looked at: done runs after a failure too.
	if (!SceneTree::Current().IsLoaded(sceneName))
		done();
	else if (!IsBuildIn(sceneName) && remoteScenes.unload)
		remoteScenes.unload(sceneName, [done](bool) { done(); });
	else
		UnloadBuildIn(sceneName, done);
}

Routine SceneManager::UnloadBuildIn(std::string sceneName, Action onUnloadingDone) {
	SceneTree& scenes = SceneTree::Current();
	scenes.Unload(sceneName);
	while (scenes.IsLoaded(sceneName))
		co_await NextFrame();
	onUnloadingDone();
}

void SceneManager::UnloadAndLoadScene(const std::string& unloadName, const std::string& loadName, Action onLoadingDone,
									  bool showSceneLoadView) {
	UnloadScene(
			unloadName, [this, loadName, onLoadingDone] { LoadScene(loadName, onLoadingDone); }, showSceneLoadView);
}

void SceneManager::LoadLastLoadedScene(Action onLoadingDone) {
	UpdateLastLoadedScene();
	LoadScene(CurrentScene(), std::move(onLoadingDone));
}

void SceneManager::UnloadLastLoadedScene(Action onUnloadingDone, bool showSceneLoadView) {
	UnloadScene(loadedScene, std::move(onUnloadingDone), showSceneLoadView);
}

void SceneManager::RestartGame() {
	// Stays false if the restart scene can't be loaded, so that boards still open and the restart
	// can be tried again.
	if (!restarting)
		restarting = SceneTree::Current().Load(BuildInSceneName::RESTART_SCENE);
}
