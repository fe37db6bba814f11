#include "app/MetaGamePlayScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/hud/MainView.h"
#include "economy/EconomyScene.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/MetaDataManager.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/feeding/MetaFeedManager.h"
#include "mapgame/habitats/MetaHabitatInfoView.h"
#include "mapgame/habitats/WildlifeUnlockView.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/storage/MetaStorageView.h"
#include "mapgame/trade/AnimalTradeView.h"
#include "production/ProductionScene.h"
#include "production/characters/IngredientAndRecipeHelper.h"

void BuildMetaGamePlayScene(SceneObject& scene) {
	GameMode::Current() = {.kind = GameMode::MapGame, .title = "Map", .record = MetaDataManager::Instance(), .experience = &MetaDataManager::MetaXP()};
	BoardMap::Build(scene, "map");
	AddMainView(scene);
	AddWork(scene);
	GameplayUIManager::Add<MetaHabitatInfoView, WildlifeUnlockView>(scene);
	scene.AddChild("Keys", [](SceneObject& keys) { keys.AddComponent<MetaAreaUnlockerKeyHelper>(); });
	scene.AddComponent<IngredientAndRecipeHelper>("map-crops.json");
	scene.AddComponent<MetaFeedManager>();
	scene.AddComponent<MetaStorageManager>();
	scene.AddComponent<AnimalTradeManager>();
	GameplayUIManager::Add<MetaStorageView, AnimalTradeView>(scene);
	AddMarket(scene, "mapgame/market.json");
	AddGemShop(scene);
	scene.AddComponent<GamePlaySceneInitializer>(std::vector<StartStep>{{[] { AreaManager::Instance()->Init(); }}});
}
