/*
 * Puts the map game's managers and views into a scene, one function for each feature, and keeps
 * nothing itself. Managers become components, while views are handed to GameplayUIManager by type,
 * to be looked up there later. The features lean on one another: the unlocker of the habitats
 * calls the landmark helper and the storage manager directly.
 */
#include "mapgame/MapGameScene.h"

#include "framework/GameplayUIManager.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/feeding/MetaFeedManager.h"
#include "mapgame/habitats/MetaHabitatInfoView.h"
#include "mapgame/habitats/WildlifeUnlockView.h"
#include "mapgame/offers/MetaIAPOfferManager.h"
#include "mapgame/pixies/MetaPixiHelper.h"
#include "mapgame/home/MapAtHome.h"
#include "mapgame/info/AnimalChestInfoView.h"
#include "mapgame/info/BlueBerryBasketInfoView.h"
#include "mapgame/info/MaxLevelWatch.h"
#include "mapgame/info/MetaMaxLevelView.h"
#include "mapgame/landmarks/MetaLandmarkExchangeView.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"
#include "mapgame/landmarks/MetaLandmarkStorageManager.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "mapgame/storage/MetaStorageView.h"
#include "mapgame/trade/AnimalTradeView.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/pixies/AdPixiRewardView.h"

void AddHabitats(SceneObject& scene) {
	// The helper gets a child of its own, because the keys it makes hang below its object.
	scene.AddChild("Keys", [](SceneObject& keys) { keys.AddComponent<MetaAreaUnlockerKeyHelper>(); });
	GameplayUIManager::Add<MetaHabitatInfoView, WildlifeUnlockView>(scene);
}

void AddLandmarks(SceneObject& scene) {
	scene.AddComponent<MetaLandmarkStorageManager>();
	// MetaAreaUnlocker::ShowWaiting uses this helper without a null check, so a scene with
	// habitats needs the landmarks too.
	scene.AddComponent<MetaLandmarkItemHelper>();
	GameplayUIManager::Add<MetaLandmarkExchangeView>(scene);
}

void AddFeeding(SceneObject& scene) {
	scene.AddComponent<IngredientAndRecipeHelper>("mapgame/crops.json");
	scene.AddComponent<MetaFeedManager>();
	scene.AddComponent<MaxLevelWatch>();
	GameplayUIManager::Add<AnimalChestInfoView, BlueBerryBasketInfoView, MetaMaxLevelView>(scene);
}

void AddStorage(SceneObject& scene) {
	// A tap on a locked area first asks this manager whether its view is open, so it has to exist
	// wherever MetaAreaUnlocker does.
	scene.AddComponent<MetaStorageManager>();
	scene.AddComponent<AnimalTradeManager>();
	GameplayUIManager::Add<MetaStorageView, AnimalTradeView>(scene);
}

void AddMapOffer(SceneObject& scene) {
	scene.AddComponent<MetaIAPOfferManager>();
}

void AddMapPixies(SceneObject& scene) {
	scene.AddComponent<MetaPixies>();
	scene.AddComponent<MetaPixiHelper>();
	GameplayUIManager::Add<AdPixiRewardView>(scene);
}

void AddMapAtHome(SceneObject& scene) {
	scene.AddComponent<MapAtHome>();
}
