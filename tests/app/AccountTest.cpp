#include "app/GamePlaySceneInitializer.h"
#include "app/StartGame.h"
#include "engine/app/HeadlessGame.h"
#include "engine/store/StoredSettings.h"
#include "framework/data/DataManager.h"
#include "services/backend/PlayerServerData.h"
#include "services/backend/PlayfabManager.h"

#include <gtest/gtest.h>

struct AccountTest : testing::Test {
	HeadlessGame game{StartGame};

	~AccountTest() override { PlayfabManager::playfabId.clear(); }

	void RunUntilPlayable() {
		game.RunUntil([] { return GamePlaySceneInitializer::Instance() && GamePlaySceneInitializer::Instance()->IsInit(); });
	}
	// Plays at a level with an account until the account has everything.
	void PlayAndSave() {
		RunUntilPlayable();
		DataManager::Level().SetValue(5);
		game.Restart();
		RunUntilPlayable();
		DataManager::Coin().SetValue(55);
		DataManager::Instance()->SaveIAPData("bought");
		game.Run(10);
		ASSERT_TRUE(PlayfabManager::IsLoggedIn());
		ASSERT_TRUE(PlayfabManager::Instance()->playerServerData->saveData.empty());
	}
	void RunThroughRestart() {
		const Ref<DataManager> old = DataManager::Instance();
		game.RunUntil([&] { return !old; });
		RunUntilPlayable();
	}
};

TEST_F(AccountTest, TheAccountsSaveReplacesThatOfTheDevice) {
	PlayAndSave();
	DataManager::Coin().SetValue(1);
	DataManager::Instance()->SaveIAPData("other");
	PlayfabManager::Instance()->SaveCloudDataToLocal();
	RunThroughRestart();
	EXPECT_EQ(DataManager::Coin().Value(), 55);
	EXPECT_EQ(DataManager::Instance()->GetIAPData(), "bought");
	EXPECT_FALSE(PlayfabManager::dataSyncNeed);
}

TEST_F(AccountTest, ADamagedGameIsNotWrittenOverTheAccounts) {
	PlayAndSave();
	StoredSettings::Main().SetString("PlayerData", "{\"cellData\":");
	game.engine->scenes.Clear();
	StoredSettings::Main().Flush();
	PlayfabManager::playfabId.clear();
	game.Restart({}, true);
	RunUntilPlayable();
	game.RunUntil([&] { return game.Shows("was damaged"); });
	game.Run(70);
	EXPECT_TRUE(PlayfabManager::dataSyncNeed);
	EXPECT_EQ(PlayfabManager::Instance()->GetRawData("IapOfferData"), "bought");
	game.Restart();
	RunUntilPlayable();
	game.Run(70);
	EXPECT_TRUE(PlayfabManager::dataSyncNeed);
	PlayfabManager::Instance()->SaveCloudDataToLocal();
	RunThroughRestart();
	EXPECT_EQ(DataManager::Instance()->GetIAPData(), "bought");
	EXPECT_FALSE(PlayfabManager::dataSyncNeed);
}

// Rows are on their way at some of these moments.
TEST_F(AccountTest, AWipedDeviceDoesNotWipeTheAccount) {
	PlayAndSave();
	for (int frames = 0; frames < 12; frames += 3) {
		PlayfabManager::Instance()->ForceSaveLocalDataToServer();
		game.Run(float(frames) / 60);
	}
	DataManager::Instance()->ClearAllDataAndRestartGame();
	RunThroughRestart();
	game.Run(70);
	EXPECT_TRUE(PlayfabManager::dataSyncNeed);
	EXPECT_EQ(PlayfabManager::Instance()->GetRawData("IapOfferData"), "bought");
	EXPECT_EQ(PlayfabManager::Instance()->GetData<CurrencyDataConfig>("Currency").coin, 55);
}
