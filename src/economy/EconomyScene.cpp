/*
 * Puts the shop features onto a scene, one function for each. A function adds the component that
 * runs the feature and then registers its windows with GameplayUIManager for the same scene. The
 * functions share no state and don't call one another, so a scene picks those it wants. Where a
 * content name is taken, it goes to the component and not to the windows.
 */
#include "economy/EconomyScene.h"

#include "economy/adpass/AdPassManager.h"
#include "economy/adpass/AdPassView.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/balloons/SpecialOfferPopUp.h"
#include "economy/bundle/ProgressionBundleIAPView.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/energyshop/PremiumSpinWheelView.h"
#include "economy/energyshop/SpinWheelView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/mailbox/MailBoxManager.h"
#include "economy/mailbox/MailBoxView.h"
#include "economy/market/ChestRewardInfoPopup.h"
#include "economy/market/ItemBuyConformationView.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "economy/offers/IAPOfferManager.h"
#include "economy/offers/OfferView.h"
#include "economy/offers/PermanentOfferView.h"
#include "economy/offers/Shortages.h"
#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyBankRewardView.h"
#include "economy/piggybank/PiggyBankView.h"
#include "framework/GameplayUIManager.h"

void AddMarket(SceneObject& scene, const std::string& content) {
	scene.AddComponent<MarketManager>(content);
	GameplayUIManager::Add<MarketView, ItemBuyConformationView, ChestRewardInfoPopup>(scene);
}

void AddEnergyShop(SceneObject& scene, const std::string& content, const std::string& section) {
	// Content and section are handed on unchanged. The section decides where the shop's state is
	// saved, so renaming it for a board cuts that board off from what was saved before.
	scene.AddComponent<EnergyShopManager>(content, section);
	GameplayUIManager::Add<EnergyView, SpinWheelView, PremiumSpinWheelView>(scene);
}

void AddGemShop(SceneObject& scene) {
	// Shortages is added here and nowhere else in these functions, so a scene without the gem shop
	// doesn't get it from them.
	scene.AddComponent<Shortages>();
	GameplayUIManager::Add<GemsShopView, ProgressionBundleIAPView>(scene);
}

void AddOffers(SceneObject& scene) {
	scene.AddComponent<IAPOfferManager>();
	GameplayUIManager::Add<PermanentOfferView, OfferView>(scene);
}

void AddAdPass(SceneObject& scene) {
	scene.AddComponent<AdPassManager>();
	GameplayUIManager::Add<AdPassView>(scene);
}

void AddPiggyBank(SceneObject& scene) {
	scene.AddComponent<PiggyBankManager>();
	GameplayUIManager::Add<PiggyBankView, PiggyBankRewardView>(scene);
}

void AddMail(SceneObject& scene) {
	scene.AddComponent<MailBoxManager>();
	GameplayUIManager::Add<MailBoxView>(scene);
}

void AddBalloons(SceneObject& scene, const std::string& content) {
	// The helper gets a child object of its own, while its popup is registered for the scene
	// itself. The lambda holds content by reference, so it must run before this function returns.
	scene.AddChild("Balloons", [&](SceneObject& balloons) { balloons.AddComponent<BalloonHelper>(content); });
	GameplayUIManager::Add<SpecialOfferPopUp>(scene);
}
