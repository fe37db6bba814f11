/*
 * Assembles the main board on the scene it is given. The mode is set first, then come the cells
 * and the features, some with a content file of their own, and the component that starts them is
 * added last.
 */
#include "app/GamePlayScene.h"

#include "app/GamePlaySceneInitializer.h"
#include "board/cells/BoardMap.h"
#include "board/hud/MainView.h"
#include "economy/EconomyScene.h"
#include "events/EventsScene.h"
#include "framework/GameMode.h"
#include "island/IslandEvents.h"
#include "mapgame/MapGameScene.h"
#include "production/ProductionScene.h"
#include "progression/ProgressionScene.h"
#include "services/ads/AdConfigManager.h"
#include "tutorial/NextGoal.h"
#include "tutorial/TutorialManager.h"

void BuildGamePlayScene(SceneObject& scene) {
	// One value shared by all boards. It is replaced before anything is built, so that nothing
	// below still meets the mode of the board played before.
	GameMode::Current() = GameMode::OfMainBoard();
	BoardMap::Build(scene, "main");
	AddMainView(scene);
	AddWork(scene);
	AddBuilders(scene);
	AddCastles(scene);
	AddFriends(scene);
	AddPixies(scene);
	AddQuests(scene, "quests.json");
	AddDailyTasks(scene);
	AddComingBack(scene);
	AddDiscovery(scene, "collection.json");
	AddStories(scene, "stories.json");
	scene.AddComponent<AdConfigManager>();
	AddMarket(scene, "market.json");
	AddAdPass(scene);
	AddEnergyShop(scene, "energy-shop.json");
	AddOffers(scene);
	AddPiggyBank(scene);
	AddMail(scene);
	AddBalloons(scene, "balloons.json");
	AddGemShop(scene);
	AddEvents(scene);
	AddIslandEvents(scene);
	AddMapAtHome(scene);
	scene.AddComponent<TutorialManager>();
	scene.AddComponent<NextGoal>();
	// Without an argument it takes the main board's table of steps; the islands and the map pass
	// their own.
	scene.AddComponent<GamePlaySceneInitializer>();
}
