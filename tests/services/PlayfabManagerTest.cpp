#include "services/backend/PlayfabManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/DeviceManager.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/backend/AccountService.h"
#include "services/backend/PlayerServerData.h"

#include <gtest/gtest.h>

struct PlayfabManagerTest : testing::Test {
	HeadlessGame game;
	PlayfabManager* account = nullptr;

	PlayfabManagerTest() { PlayfabManager::playfabId.clear(); }
	~PlayfabManagerTest() override {
		AccountService::line = {};
		PlayfabManager::playfabId.clear();
	}

	void Start(int level) {
		NewObject("Config", [](SceneObject& object) { object.AddComponent<FirebaseRemoteConfig>()->Init(); });
		game.RunUntil([] { return FirebaseRemoteConfig::Instance()->isInit; });
		DataManager::Level().SetValue(level);
		NewObject("Data", [](SceneObject& object) { object.AddComponent<DataManager>(); });
		NewObject("MapData", [](SceneObject& object) { object.AddComponent<MetaDataManager>(); });
		NewObject("Account", [this](SceneObject& object) { account = object.AddComponent<PlayfabManager>(); });
		game.Run(0.5f);
	}
	Account OnServer() const {
		Account found;
		AccountService::LogIn(DeviceManager::GetDeviceID(), [&](const Account* answer) { found = *answer; });
		StandIn::Frame(0);
		return found;
	}
};

TEST_F(PlayfabManagerTest, LogsInFromALevelOn) {
	Start(2);
	EXPECT_FALSE(PlayfabManager::IsLoggedIn());
	account->Object().Destroy();
	game.Run();
	Start(3);
	EXPECT_TRUE(PlayfabManager::IsLoggedIn());
}

TEST_F(PlayfabManagerTest, TheWholeSaveReachesTheAccount) {
	Start(5);
	DataManager::Coin().SetValue(77);
	EXPECT_EQ(OnServer().rows.size(), 0u);
	game.Run(10);
	EXPECT_TRUE(account->playerServerData->saveData.empty());
	const Account server = OnServer();
	EXPECT_EQ(Member<int>(FromText<Json>(server.rows.at("Currency")), "coin"), 77);
	EXPECT_EQ(server.rows, account->playerTitleData);
}

TEST_F(PlayfabManagerTest, WhatCouldNotBeSentGoesWithTheNextFullSave) {
	Start(5);
	game.Run(10);
	AccountService::line.offline = true;
	account->SaveData("Quest", R"({"new":1})");
	account->ForceSaveLocalDataToServer();
	game.Run(20);
	EXPECT_FALSE(account->playerServerData->saveData.empty());
	AccountService::line.offline = false;
	game.Run(float(account->playfabDataSaveRemoteConfig.reapetSaveTimeInSeconds) + 10);
	EXPECT_TRUE(account->playerServerData->saveData.empty());
}

TEST_F(PlayfabManagerTest, AnAccountWithOtherProgressIsNotOverwritten) {
	Start(0);
	const std::string playerId = OnServer().playerId;
	for (int i = 0; i < 3; ++i)
		AccountService::UpdateRows(playerId, {{"Quest", "theirs"}}, [](const Account*) {});
	StandIn::Frame(0);
	account->Object().Destroy();
	game.Run();
	Start(5);
	EXPECT_TRUE(account->dataSyncNeed);
	game.Run(70);
	EXPECT_EQ(OnServer().rows.at("Quest"), "theirs");
}
