/*
 * Runs start-up, size queries, bundle downloads and scene loading of AddressableManager in a
 * headless game. The fixture puts an InternetManager into the scene, and a test that needs the
 * asset manager calls StartAssets itself, once Assets has been set up for its case. Answers come
 * through callbacks, so the game runs for a while before they are checked. Assets::Source() and
 * Assets::bundleSize are static and outlive the game, so the destructor resets them for the next
 * test.
 */
#include "services/assets/AddressableManager.h"
#include "engine/app/HeadlessGame.h"
#include "framework/InternetManager.h"
#include "framework/data/DataManager.h"

#include <gtest/gtest.h>

struct AddressableManagerTest : testing::Test {
	HeadlessGame game;
	AddressableManager* assets = nullptr;

	AddressableManagerTest() {
		NewObject("Internet", [](SceneObject& object) { object.AddComponent<InternetManager>(); });
	}
	~AddressableManagerTest() override {
		Assets::Source() = {};
		Assets::bundleSize = 0;
	}

	void StartAssets() {
		NewObject("Assets", [this](SceneObject& object) {
			object.AddComponent<ManagerInstanceLoader>(LoadingType::Manual);
			assets = object.AddComponent<AddressableManager>();
		});
	}
	int64_t SizeOf(const AddressableManager::Keys& keys) {
		// The -1 stays if no answer comes within 0.1 seconds, which tells silence from a true size
		// of 0.
		int64_t size = -1;
		assets->GetDownloadSize(keys, [&](bool, int64_t bytes) { size = bytes; });
		game.Run(0.1f);
		return size;
	}
};

TEST_F(AddressableManagerTest, StartUpWaitsForWhatTheSceneNeeds) {
	Assets::bundleSize = 1000;
	Assets::Source().offline = true;
	StartAssets();
	game.Run(1);
	EXPECT_FALSE(assets->IsLoaded());
	// The source must be back before Retry, or the new attempt would fail like the first.
	Assets::Source().offline = false;
	InternetManager::Instance()->Retry();
	game.Run(1);
	EXPECT_TRUE(assets->IsLoaded());

	// A copy, so it can still be used after the manager it came from is destroyed below.
	const RemoteData needed = assets->remoteData.GetRemoteData("GamePlay");
	EXPECT_EQ(SizeOf(needed.remoteAssetKeys), 0);
	// One bundle of 1000 is still to be fetched, and start-up didn't wait for it.
	EXPECT_EQ(SizeOf(needed.afterDownloadKey), 1000);

	// The next start at a higher level needs more.
	DataManager::Level().SetValue(assets->addressRemoteConfig.levelToDownloadBundle);
	assets->Object().Destroy();
	game.Run();
	StartAssets();
	game.Run(1);
	EXPECT_TRUE(assets->IsLoaded());
	EXPECT_EQ(SizeOf(needed.afterDownloadKey), 0);
}

TEST_F(AddressableManagerTest, AFailedDownloadIsToldOnce) {
	StartAssets();
	game.Run(1);
	std::string told;
	const auto download = [&] {
		assets->DownloadBundleData(
				{"A", "B", "C"}, 3, [&] { told += "done "; }, [&] { told += "failed "; });
		game.Run(1);
	};
	// Only the first call fails. Three keys still give one answer per call, so told has two words
	// and not six.
	Assets::Source().failNext = 1;
	download();
	download();
	EXPECT_EQ(told, "failed done ");
}

TEST_F(AddressableManagerTest, OpensAndClosesScenesThatDoNotShipWithTheGame) {
	StartAssets();
	game.engine->scenes.Register("Island", [](SceneObject&) {});
	std::vector<bool> answers;
	const auto note = [&](bool done) { answers.push_back(done); };
	assets->LoadScene("Island", note);
	game.Run(1);
	assets->LoadScene("Nowhere", note);
	game.Run(1);
	EXPECT_EQ(answers, (std::vector{true, false}));
	EXPECT_TRUE(game.engine->scenes.IsLoaded("Island"));
	assets->UnloadScene("Island", note);
	game.Run(1);
	EXPECT_EQ(answers.size(), 3u);
	EXPECT_FALSE(game.engine->scenes.IsLoaded("Island"));
}

TEST_F(AddressableManagerTest, OtherScenesNeedWhatTheMainBoardNeeds) {
	RemoteDataMapping mapping;
	EXPECT_TRUE(mapping.GetRemoteData("Island").remoteAssetKeys.empty());
	// "Island" has no entry of its own and gets the one of "GamePlay".
	mapping.remoteDataMapping["GamePlay"].remoteAssetKeys = {"Items"};
	EXPECT_EQ(mapping.GetRemoteData("Island").remoteAssetKeys.size(), 1u);
}
