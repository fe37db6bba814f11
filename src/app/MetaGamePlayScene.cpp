/*
 * Assembles the map game in the same order as the main board, with the mode first and the
 * initializer last, but with habitats, landmarks and feeding, and with content files from the
 * mapgame folder.
 */
#include "app/MetaGamePlayScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/hud/MainView.h"
#include "economy/EconomyScene.h"
#include "events/EventsScene.h"
#include "framework/GameMode.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "mapgame/MapGameScene.h"
#include "mapgame/feeding/MapGoal.h"
#include "production/ProductionScene.h"
#include "progression/ProgressionScene.h"
#include "services/ads/AdConfigManager.h"
#include "tutorial/TutorialManager.h"

void BuildMetaGamePlayScene(SceneObject& scene) {
	// Record and experience come from a manager of the base scene, so they outlive this board.
	// StartUp() has it before BoardOpener, so it is there by now.
	GameMode::Current() = {.kind = GameMode::MapGame, .title = "Map", .record = MetaDataManager::Instance(), .experience = &MetaDataManager::MetaXP(), .hasTutorial = DataManager::startTutorial};
	BoardMap::Build(scene, "map");
	AddMainView(scene);
	AddWork(scene);
	AddHabitats(scene);
	AddLandmarks(scene);
	AddFeeding(scene);
	AddStorage(scene);
	AddMapTasks(scene);
	AddDiscovery(scene, "mapgame/collection.json");
	// The main board's don't start here.
	AddOffers(scene);
	AddMapOffer(scene);
	AddMapPixies(scene);
	scene.AddComponent<AdConfigManager>();
	AddMarket(scene, "mapgame/market.json");
	AddGemShop(scene);
	AddMail(scene);
	AddEventNews(scene);
	scene.AddComponent<TutorialManager>();
	scene.AddComponent<MapGoal>();
	// A single step without isReady: the bar goes from 0.7 straight to 1.
	scene.AddComponent<GamePlaySceneInitializer>(std::vector<StartStep>{{[] { AreaManager::Instance()->Init(); }}});
}
