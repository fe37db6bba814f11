#include "app/MetaGamePlayScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/hud/MainView.h"
#include "economy/EconomyScene.h"
#include "framework/GameMode.h"
#include "framework/data/MetaDataManager.h"
#include "mapgame/MapGameScene.h"
#include "production/ProductionScene.h"
#include "progression/ProgressionScene.h"
#include "services/ads/AdConfigManager.h"

void BuildMetaGamePlayScene(SceneObject& scene) {
	GameMode::Current() = {.kind = GameMode::MapGame, .title = "Map", .record = MetaDataManager::Instance(), .experience = &MetaDataManager::MetaXP()};
	BoardMap::Build(scene, "map");
	AddMainView(scene);
	AddWork(scene);
	AddHabitats(scene);
	AddFeeding(scene);
	AddStorage(scene);
	AddDiscovery(scene, "mapgame/collection.json");
	// Only for the isle that is sold; the main board's offers don't start here.
	AddOffers(scene);
	scene.AddComponent<AdConfigManager>();
	AddMarket(scene, "mapgame/market.json");
	AddGemShop(scene);
	scene.AddComponent<GamePlaySceneInitializer>(std::vector<StartStep>{{[] { AreaManager::Instance()->Init(); }}});
}
