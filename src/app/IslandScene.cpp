/*
 * Registers a scene for each name that ActiveEventHelper knows, and builds such a scene from the
 * data of its event: board, quests, book and stories come from there, not from fixed file names.
 * The event is looked up when the scene is built, so registering needs no more than the name.
 */
#include "app/IslandScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/AreaManager.h"
#include "board/cells/BoardMap.h"
#include "board/hud/MainView.h"
#include "economy/EconomyScene.h"
#include "economy/offers/IAPOfferManager.h"
#include "events/EventsScene.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/SceneManager.h"
#include "island/IslandEvents.h"
#include "island/IslandShops.h"
#include "island/board/BurstTimerBubbleItemOpenView.h"
#include "island/events/ActiveEventDataManager.h"
#include "island/events/ActiveEventHelper.h"
#include "island/trading/ActiveEventTradingItemHelper.h"
#include "island/trading/EventTradingView.h"
#include "production/ProductionScene.h"
#include "progression/ProgressionScene.h"
#include "services/ads/AdConfigManager.h"
#include "services/assets/AddressableManager.h"
#include "tutorial/NextGoal.h"
#include "tutorial/TutorialManager.h"

static void BuildIslandScene(SceneObject& scene, const std::string& sceneName) {
	const std::optional<ActiveEventRemoteAssetData> event = ActiveEventHelper::GetEvent(sceneName);
	if (!event)
		return;
	// Made before the mode, which points into it for both the record and the energy. Those
	// pointers hold as long as this component lives.
	auto* data = scene.AddComponent<ActiveEventDataManager>(*event);
	GameMode::Current() = {.kind = GameMode::Island, .title = event->eventName, .record = data, .energy = &data->eventEnergy,
						   .hasTutorial = true};
	BoardMap::Build(scene, event->board);
	AddMainView(scene);
	AddWork(scene);
	AddIslandQuests(scene, *event);
	AddDiscovery(scene, event->book);
	AddStories(scene, event->stories, event->DataSaveKey(), event->eventName);
	GameplayUIManager::Add<EventTradingView, BurstTimerBubbleItemOpenView>(scene);
	scene.AddComponent<AdConfigManager>();
	scene.AddComponent<ActiveEventTradingItemHelper>();
	AddIslandShops(scene, *event);
	AddGemShop(scene);
	AddMail(scene);
	AddIslandEvents(scene);
	AddEventNews(scene);
	scene.AddComponent<TutorialManager>(event->eventName);
	scene.AddComponent<NextGoal>();
	// Three steps, so the bar shows 0.7, 0.8 and 0.9 before them. As on the main board, the offers
	// come before the cells and the island events after them.
	scene.AddComponent<GamePlaySceneInitializer>(std::vector<StartStep>{
			{[] { IAPOfferManager::Instance()->Init(); }}, {[] { AreaManager::Instance()->Init(); }}, {StartIslandEvents}});
}

void RegisterIslandScenes() {
	int number = 0;
	for (const std::string& sceneName : ActiveEventHelper::SceneNames()) {
		// [=] copies the string, though sceneName is a reference here. Both functions are called
		// after the loop has ended.
		SceneManager::Register(sceneName, {[=](SceneObject& scene) { BuildIslandScene(scene, sceneName); },
										   [=] { return ActiveEventHelper::IsActiveSceneAvailable(sceneName); }});
		// Numbered by place in SceneNames(): the first gets ActiveEventItems-0, the second
		// ActiveEventItems-1. Another order there would pair the scenes with other assets.
		AddressableManager::otherScenes[sceneName] = {{fmt::format("ActiveEventItems-{}", number++)}, {}};
	}
}
