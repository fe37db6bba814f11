/*
 * Starts the whole game without a window and checks what a start must cope with: earlier progress,
 * a wipe, no internet, a full disk and an unreadable save. The fixture's game is playable once the
 * board is set up and the loading view is gone; tests that use DataManager wait for that first,
 * and again after each restart.
 */
#include "app/StartGame.h"
#include "app/GamePlaySceneInitializer.h"
#include "engine/app/HeadlessGame.h"
#include "engine/store/StoredSettings.h"
#include "framework/GlobalUIManager.h"
#include "framework/InternetManager.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/views/LoadingView.h"
#include "framework/views/NoInternetView.h"

#include <gtest/gtest.h>

#include <csignal>
#include <fstream>
#include <sys/resource.h>

struct StartGameTest : testing::Test {
	HeadlessGame game{StartGame};

	// checkService is static, so an offline setting would reach into the next test.
	~StartGameTest() override { InternetManager::checkService = {}; }

	static bool IsOpen(BaseView* view) { return view && view->IsActive(); }
	template <class View> static bool Shows() {
		return GlobalUIManager::Instance() && IsOpen(GlobalUIManager::Instance()->GetView<View>());
	}
	static bool IsPlayable() {
		const GamePlaySceneInitializer* board = GamePlaySceneInitializer::Instance();
		return board && board->IsInit() && !Shows<LoadingView>();
	}
	void RunUntilPlayable() { game.RunUntil(IsPlayable); }
};

TEST_F(StartGameTest, OpensTheBoardBehindTheLoadingView) {
	game.Run(0.1f);
	EXPECT_TRUE(Shows<LoadingView>());
	RunUntilPlayable();
	EXPECT_EQ(SceneManager::Instance()->LoadedScene(), "GamePlay");
}

TEST_F(StartGameTest, WhatWasEarnedSurvivesAKill) {
	RunUntilPlayable();
	const int coins = DataManager::Coin().Value();
	DataManager::Coin().Add(7);
	game.Run();
	game.Restart({}, true);
	RunUntilPlayable();
	EXPECT_EQ(DataManager::Coin().Value(), coins + 7);
}

TEST_F(StartGameTest, AWipedGameBeginsAnewThoughTheOldBoardStillRuns) {
	RunUntilPlayable();
	const int coins = DataManager::Coin().Value();
	DataManager::Coin().Add(7);
	DataManager::Instance()->SaveSection("iapOfferDataConfig", "old");
	const Ref<DataManager> old = DataManager::Instance();
	old->ClearAllDataAndRestartGame();
	// The Ref turns false once the old manager is destroyed. Until then the loop keeps writing
	// through it, to prove that nothing of this reaches the new game.
	while (old) {
		old->SaveSection("iapOfferDataConfig", "old");
		DataManager::Coin().Add(1);
		game.Run();
	}
	RunUntilPlayable();
	EXPECT_EQ(DataManager::Coin().Value(), coins);
	EXPECT_EQ(DataManager::Instance()->GetText("iapOfferDataConfig"), "");
	DataManager::Coin().Add(2);
	game.Restart();
	RunUntilPlayable();
	EXPECT_EQ(DataManager::Coin().Value(), coins + 2);
}

TEST_F(StartGameTest, WaitsForTheInternetAndGoesOn) {
	InternetManager::checkService.offline = true;
	for (int retry = 0; retry < 3; ++retry) {
		game.RunUntil([&] { return Shows<NoInternetView>() && game.IsVisible("NoInternetView/Retry"); });
		game.Run(1);
		EXPECT_FALSE(GamePlaySceneInitializer::Instance());
		// Offline again for the first two tries, online for the third: retry 0 and 1 give true, 2
		// gives false.
		InternetManager::checkService.offline = retry < 2;
		game.Tap("NoInternetView/Retry");
		game.Run(0.5f);
	}
	RunUntilPlayable();
	EXPECT_FALSE(Shows<NoInternetView>());
}

TEST_F(StartGameTest, AFullDiskIsToldAndNothingIsLostWhenThereIsRoomAgain) {
	RunUntilPlayable();
	// Writing past the file size limit raises this signal, which ends the process by default.
	// Ignored, it lets the write fail with an error that the game can report.
	std::signal(SIGXFSZ, SIG_IGN);
	rlimit usual{};
	getrlimit(RLIMIT_FSIZE, &usual);
	// Only the soft limit drops to 1 byte. The hard one stays, as an ordinary process could not
	// raise it again.
	const rlimit full{1, usual.rlim_max};
	setrlimit(RLIMIT_FSIZE, &full);
	DataManager::Instance()->SaveSection("iapOfferDataConfig", "bought");
	const bool isTold = [&] {
		for (int second = 0; second < 5 && !game.Shows("Is the disk full?"); ++second)
			game.Run(1);
		return game.Shows("Is the disk full?");
	}();
	// Goes back before any check, so nothing else has to write under the limit.
	setrlimit(RLIMIT_FSIZE, &usual);
	EXPECT_TRUE(isTold);
	game.Run(1);
	EXPECT_FALSE(StoredSettings::Main().IsFailing());
	game.Restart({}, true);
	RunUntilPlayable();
	EXPECT_EQ(DataManager::Instance()->GetText("iapOfferDataConfig"), "bought");
}

TEST(DamagedGame, IsKeptAndItsPlayerHearsOfIt) {
	const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("wendlow-damaged-{}", getpid());
	std::filesystem::create_directories(folder);
	std::ofstream(folder / "settings.db") << std::string(5000, '?');
	{
		// The inner block destroys the game before its folder is removed.
		HeadlessGame game(StartGame, {.dataFolder = folder});
		game.RunUntil([&] { return game.Shows("Your saved game could not be read"); });
		game.Run(1);
		game.Tap("InfoView/OK");
		game.Run(1);
		EXPECT_FALSE(game.Shows("Your saved game could not be read"));
	}
	std::filesystem::remove_all(folder);
}
