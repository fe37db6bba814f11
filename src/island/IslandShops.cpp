/*
 * Fills the scene of one event island with its market, energy shop, offers, balloons, chests and
 * pixies, mostly from the asset data handed in.
 */
#include "island/IslandShops.h"

#include "economy/EconomyScene.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "island/events/ActiveEventRemoteAssetData.h"
#include "island/shops/ActiveEventAdPixies.h"
#include "island/shops/ActiveEventIAPOfferManager.h"
#include "island/shops/ActiveEventPixiHelper.h"
#include "island/shops/SpecialChestBuyView.h"
#include "production/pixies/AdPixiRewardView.h"

void AddIslandShops(SceneObject& scene, const ActiveEventRemoteAssetData& island) {
	AddMarket(scene, island.market);
	// Unlike the market, the balloons and the chests, this takes nothing from the island: both
	// arguments are fixed.
	AddEnergyShop(scene, "island/energy shop.json", "eventEnergyShopData");
	AddOffers(scene);
	AddBalloons(scene, island.balloons);
	scene.AddComponent<ActiveEventIAPOfferManager>(island.energyOffer);
	// The manager is looked up only when the mode asks for energy, and without a check, so it has
	// to be alive at that moment.
	GameMode::Current().offerEnergy = [] { return ActiveEventIAPOfferManager::Instance()->OfferEnergy(); };
	scene.AddComponent<ActiveEventSpecialChestBuyManager>(island.specialChests);
	scene.AddComponent<ActiveEventPixiHelper>();
	scene.AddComponent<ActiveEventAdPixies>();
	GameplayUIManager::Add<SpecialChestBuyView, AdPixiRewardView>(scene);
}
