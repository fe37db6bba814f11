/*
 * Hands over the tables of kinds and scenes before anything is built from them. First each part of
 * the game registers its own kinds, then every scene gets a builder under its name, and the last
 * step asks the engine for the intro. A new kind or scene has to be registered before that step.
 */
#include "app/StartGame.h"

#include "app/GamePlayScene.h"
#include "app/IntroScene.h"
#include "app/IslandScene.h"
#include "app/MetaGamePlayScene.h"
#include "board/BoardKinds.h"
#include "economy/EconomyKinds.h"
#include "engine/app/Engine.h"
#include "engine/core/SceneObject.h"
#include "events/EventsScene.h"
#include "framework/RestartManager.h"
#include "framework/SceneManager.h"
#include "island/IslandKinds.h"
#include "mapgame/MapGameKinds.h"
#include "production/ProductionKinds.h"
#include "progression/ProgressionKinds.h"
#include "progression/story/CutSceneManager.h"
#include "services/notifications/NotificationKinds.h"
#include "tutorial/TutorialKinds.h"

void StartGame(Engine& engine) {
	RegisterBoardKinds();
	RegisterProductionKinds();
	RegisterProgressionKinds();
	RegisterEconomyKinds();
	RegisterEventKinds();
	RegisterTutorialKinds();
	RegisterIslandKinds();
	RegisterMapGameKinds();
	RegisterNotificationKinds();
	SceneManager::Register(BuildInSceneName::INTRO_SCENE, {BuildIntroScene, {}});
	SceneManager::Register(BuildInSceneName::GAMEPLAY_SCENE, {BuildGamePlayScene, {}});
	SceneManager::Register(BuildInSceneName::META_GAMEPLAY_SCENE, {BuildMetaGamePlayScene, {}});
	// The game never starts in it.
	SceneManager::Register(BuildInSceneName::CUT_SCENE_SCENE, {CutSceneManager::Build, [] { return false; }});
	// This scene needs no builder of its own: a single RestartManager component on its root object
	// is all it holds.
	SceneManager::Register(BuildInSceneName::RESTART_SCENE,
						   {[](SceneObject& scene) { scene.AddComponent<RestartManager>(); }, {}});

	RegisterIslandScenes();

	// Comes last, so that whatever the first scene asks for by name is registered by then.
	engine.scenes.Load(BuildInSceneName::INTRO_SCENE);
}
