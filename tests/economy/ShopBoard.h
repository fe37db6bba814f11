// A small board with all shops, offers and mail around it, for a player of any level.
#pragma once

#include "../board/TestBoard.h"

#include "board/hud/LevelUpView.h"
#include "board/hud/MainView.h"
#include "economy/EconomyKinds.h"
#include "economy/EconomyScene.h"
#include "economy/offers/IAPOfferManager.h"
#include "economy/purchases/IAPManager.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/views/InfoView.h"
#include "framework/views/MessageView.h"
#include "production/ProductionKinds.h"
#include "production/characters/CharacterManager.h"
#include "services/ads/AdConfigManager.h"
#include "services/backend/PlayfabManager.h"
#include "services/store/StoreService.h"

#include <gtest/gtest.h>

// Brings up a whole shop scene and leaves a test standing in it after the first 1.5 seconds. The
// members are built in the order they are declared: level and addMore come before board because
// the function that fills the scene reads both while board is being made, and game refers into
// board. Only then does the constructor body call Begin.
struct ShopBoard : testing::Test {
	// What a floor above brings into the scene.
	explicit ShopBoard(int level = 0, void (*addMore)(SceneObject&) = {}) : level(level), addMore(addMore) {
		Begin();
	}
	// The answer is static and outlives the fixture, so the Buy set below would otherwise reach
	// the next test.
	~ShopBoard() override { StoreService::answer = StoreService::Ask; }

	int level;
	void (*addMore)(SceneObject&);
	TestBoard board{{"ee.", "..."}, [this](SceneObject& scene) {
		RegisterProductionKinds();
		RegisterEconomyKinds();
		StoreService::answer = StoreService::Buy;
		scene.AddComponent<FirebaseRemoteConfig>()->Init();
		// The level is stored before the managers and shops are added, so they already find it
		// while they set themselves up.
		DataManager::Level().SetValue(this->level);
		scene.AddComponent<MetaDataManager>();
		scene.AddComponent<PlayfabManager>();
		scene.AddComponent<IAPManager>();
		scene.AddComponent<AdConfigManager>();
		AddMainView(scene);
		scene.AddComponent<CharacterManager>();
		AddMarket(scene, "market.json");
		AddAdPass(scene);
		AddEnergyShop(scene, "energy-shop.json");
		AddOffers(scene);
		AddPiggyBank(scene);
		AddMail(scene);
		AddBalloons(scene, "balloons.json");
		AddGemShop(scene);
		// The additions of a floor above come last, when everything else is in the scene. Without
		// a function nothing more is added.
		if (addMore)
			addMore(scene);
	}};
	HeadlessGame& game = *board.game;

	void Begin() {
		IAPOfferManager::Instance()->Init();
		game.Run(1.5f);
	}
	// A new start needs the offers set up again, which is why it goes through Begin as the
	// constructor does.
	void Restart(TimeSpan away = {}) {
		board.Restart(away);
		Begin();
	}
	template <class View> static View& Window() { return *GameplayUIManager::Instance()->GetView<View>(); }
	template <class View> static bool IsOpen() { return Window<View>().IsActive(); }
	// Runs 1.5 seconds after hiding, so the caller goes on with a game that has had time to close
	// the view.
	template <class View> void Close() {
		Window<View>().Hide();
		game.Run(1.5f);
	}
	// For whoever wants to look at it.
	void Picture(const char* name) const {
		// Nothing is saved unless the variable names a folder.
		if (const char* folder = std::getenv("WENDLOW_PICTURES"))
			game.SavePicture(std::filesystem::path(folder) / name);
	}
};
