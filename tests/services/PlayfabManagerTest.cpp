/*
 * Plays whole account stories against a fake back end: logging in, uploading, choosing between two
 * copies, signing out and being killed midway. Use switches to a device with its own folder, while
 * the accounts lie in one accounts.db, so a test can go from phone to tablet. Failures are set on
 * AccountService::line and GoogleSignIn::service. When an account and a device have gone separate
 * ways, dataSyncNeed is set and uploads stop until SaveCloudDataToLocal or SaveLocalDataToServer
 * succeeds, which restarts the game.
 */
#include "../KilledProcess.h"
#include "TestDevice.h"

#include "engine/core/Random.h"
#include "framework/GameSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/views/BaseView.h"
#include "services/backend/PlayfabPlayerStatisticsManager.h"

#include <gtest/gtest.h>

struct PlayfabManagerTest : testing::Test, TestDevices {
	// A played game on this device.
	void Play(int level, int coins) {
		DataManager::Level().SetValue(level);
		DataManager::Coin().SetValue(coins);
		// Coins are set, but the inventory is added to, so a second Play on the same device makes
		// item 5 grow by that amount again.
		DataManager::Instance()->AddInventory(5, coins);
		game->Run();
	}
	static bool IsAsked() { return PlayfabManager::dataSyncNeed; }

	// Earns coins, signs in and out, and chooses the better copy.
	struct Played {
		// Written by the process that gets killed and read by the one that kills it, so both are
		// atomic and lie in shared memory.
		std::atomic<int> best = 0, steps = 0;
	};
	void PlayForEver(unsigned seed, Played& played) {
		// Every third seed, starting with 0, plays on the tablet. Both devices sign in to the same
		// account and so get in each other's way.
		Use(seed % 3 ? "phone" : "tablet");
		Random::Seed(seed);
		for (;;) {
			// A sign-out restarts the game.
			game->RunUntil([] { return !PlayerPrefbsHelper::IsSealed() && DataManager::Instance() && PlayfabManager::Instance(); });
			if (IsAsked()) {
				// A failure still planned from an earlier step could leave the question open, and
				// the restart waited for below would not come.
				AccountService::line.failNext = 0;
				const int theirs = Account().GetData<CurrencyDataConfig>("Currency").coin;
				// The copy with more coins wins, and on a tie the device keeps its own. Taking the
				// poorer one would lose coins by choice and make the final check meaningless.
				theirs > Coins() ? Account().SaveCloudDataToLocal() : Account().SaveLocalDataToServer();
				WaitForRestart();
			} else if (const int action = Random::Range(0, 8); action == 0) {
				// Signs out if signed in, and in if not. Draws other than 0 and 1 just play on.
				LoginManager::IsLoggedIn(LoginType::Google) ? Account().OnLogout() : void(SignIn());
			} else if (action == 1) {
				AccountService::line.failNext = Random::Range(0, 4);
			}
			// Set in each step because signing out empties the device, and below level 3 it
			// wouldn't log in by itself.
			DataManager::Level().SetValue(5);
			DataManager::Coin().Add(1);
			DataManager::Instance()->AddInventory(5, 1);
			const int coins = Coins();
			game->Run(Random::Range(0.f, 2.f));
			// Coins count as had only once the store holds them, since a kill may take what was
			// never written. The amount is noted before the run, during which the game may restart
			// with another copy.
			if (coins > played.best && StoredSettings::Main().GetInt("CurrencyCoin") >= coins)
				played.best = coins;
			++played.steps;
		}
	}
};

TEST_F(PlayfabManagerTest, TheDeviceLogsInFromALevelOn) {
	Use("phone");
	for (const auto& [level, isLoggedIn] : {std::pair(2, false), std::pair(3, true)}) {
		// The level is looked at when the game starts, hence the restart. Level 2 is too low and 3
		// is enough.
		Play(level, 10);
		Restart();
		EXPECT_EQ(PlayfabManager::IsLoggedIn(), isLoggedIn);
	}
}

TEST_F(PlayfabManagerTest, TheWholeSaveReachesTheAccountAndThenOnlyWhatChanges) {
	Use("phone");
	Play(5, 77);
	Restart();
	// The account is new and holds nothing yet, so all rows have to be sent.
	EXPECT_TRUE(PlayfabManager::playerTitleData.empty());
	WaitForUpload();
	EXPECT_EQ(Member<int>(FromText<Json>(Account().GetRawData("Currency")), "coin"), 77);
	EXPECT_EQ(Account().GetRawData("Inventory"), R"({"5":77})");
	// Packing queues the whole save again, but rows equal to the account's are left out, so
	// nothing remains to be sent.
	Account().playerServerData->PackLocalSaveData();
	EXPECT_TRUE(Account().playerServerData->NextRows().empty());
	DataManager::Instance()->AddInventory(5, 1);
	EXPECT_EQ(Account().playerServerData->NextRows(), (std::map<std::string, std::string>{{"Inventory", R"({"5":78})"}}));
}

TEST_F(PlayfabManagerTest, WhatCannotBeSentIsTriedAgainAndNeverPilesUp) {
	Use("phone");
	Play(5, 77);
	// A single failed request is made up for within the sign-in, which still succeeds.
	AccountService::line.failNext = 1;
	EXPECT_TRUE(SignIn());
	AccountService::line.offline = true;
	for (int i = 0; i < 5; ++i) {
		// Each forced save queues the same keys again. They replace the waiting rows, so five
		// rounds stay below 40 rows instead of adding up.
		Account().ForceSaveLocalDataToServer();
		game->Run(30);
	}
	EXPECT_FALSE(Account().IsAllSaved());
	EXPECT_LT(Account().playerServerData->saveData.size(), 40u);
	AccountService::line.offline = false;
	WaitForUpload();
	EXPECT_EQ(CoinsOnServer(), 77);
}

TEST_F(PlayfabManagerTest, AnotherDeviceGetsTheProgressOrKeepsItsOwn) {
	for (const bool takesCloud : {true, false}) {
		// The second pass uses fresh devices, but the account is the same and still holds the
		// first pass's save. That is why the sign-in below may already ask.
		Use(takesCloud ? "phone" : "phone2");
		Play(5, 77);
		// Only the first device has this value, so the row Store-theirs shows at the end whose
		// copy the account holds.
		PlayerPrefbsHelper::SetInt("theirs", 1);
		EXPECT_TRUE(SignIn());
		if (IsAsked())
			Account().SaveLocalDataToServer(), WaitForRestart();
		WaitForUpload();

		Use(takesCloud ? "tablet" : "tablet2");
		Play(7, 20);
		EXPECT_TRUE(SignIn());
		EXPECT_TRUE(IsAsked());
		// Nothing is sent or removed while the player thinks, whoever asks for it.
		Account().ForceSaveLocalDataToServer();
		Account().RemoveAllKey({}, {});
		// This is still saved on the device itself: with its own copy chosen, item 5 ends at 20 +
		// 1 = 21.
		DataManager::Instance()->AddInventory(5, 1);
		game->Run(200);
		EXPECT_EQ(CoinsOnServer(), 77);
		EXPECT_TRUE(IsAsked());
		// Nor after a start anew.
		Restart(true);
		game->Run(100);
		EXPECT_TRUE(IsAsked());

		if (!takesCloud) {
			// A choice whose upload fails isn't made: the question stays open and the account
			// keeps its 77 coins.
			AccountService::line.failNext = 1;
			Account().SaveLocalDataToServer();
			game->Run(40);
			EXPECT_TRUE(IsAsked());
			EXPECT_EQ(CoinsOnServer(), 77);
		}
		takesCloud ? Account().SaveCloudDataToLocal() : Account().SaveLocalDataToServer();
		WaitForRestart();
		EXPECT_FALSE(IsAsked());
		WaitForUpload();
		EXPECT_EQ(Coins(), takesCloud ? 77 : 20);
		EXPECT_EQ(DataManager::Instance()->GetInventory(5), takesCloud ? 77 : 21);
		EXPECT_EQ(CoinsOnServer(), Coins());
		// If the device keeps its own copy, rows it doesn't know are removed from the account and
		// not mixed into its save.
		EXPECT_EQ(OnServer().account.rows.contains("Store-theirs"), takesCloud);
	}
}

TEST_F(PlayfabManagerTest, RemovedRowsAreNoSaveAnyMore) {
	Use("phone");
	Play(5, 77);
	SignIn();
	WaitForUpload();
	// The removal must get over two failed requests before it reports that it is done.
	AccountService::line.failNext = 2;
	bool isDone = false;
	Account().RemoveAllKey([&] { isDone = true; }, {"Currency"});
	game->RunUntil([&] { return isDone; }, 60);
	std::set<std::string> left;
	for (const auto& [key, text] : OnServer().account.rows)
		left.insert(key);
	// "Currency" stays because it was named as an exception. "deviceid" stays without being named,
	// as it tells who writes to the account and isn't part of the save.
	EXPECT_EQ(left, (std::set<std::string>{"Currency", "deviceid"}));
}

TEST_F(PlayfabManagerTest, AChoiceIsNeededWhereTheAccountHasMovedOn) {
	// Equal versions need no choice. A server one step ahead, last written by this device, means
	// that only the answer got lost. Two steps ahead, a server behind the device, or one step by
	// another writer means that the two copies have parted.
	const struct {
		int stored, server;
		const char* writer;
		bool isAsked;
	} cases[] = {{10, 10, "", false}, {10, 11, "", false}, {10, 12, "", true}, {12, 10, "", true}, {10, 11, "\"other\"", true}};
	Use("phone");
	Play(5, 77);
	SignIn();
	WaitForUpload();
	for (const auto& c : cases) {
		SCOPED_TRACE(fmt::format("{} and {}", c.stored, c.server));
		game->Run(1);
		StoredSettings::Main().SetFloat("ServerDataVersion", float(c.stored));
		// The changed version must be on disk before the restart reads it.
		StoredSettings::Main().Flush();
		const std::string id = PlayfabManager::playfabId;
		// With the scenes gone, no manager can write to the account or the settings while they are
		// changed by hand.
		game->engine->scenes.Clear();
		{
			// The inner block closes this store again before the restarted game logs in.
			StoredSettings accounts(folder / "accounts.db");
			::Account account = FromText<::Account>(accounts.GetString(id));
			account.dataVersion = c.server;
			accounts.SetString(id, ToText(account));
			if (*c.writer)
				accounts.SetString(id + "/deviceid", c.writer);
		}
		Restart();
		EXPECT_EQ(IsAsked(), c.isAsked);
		// Settles the question, so that the next case starts with device and account in agreement.
		if (IsAsked())
			Account().SaveLocalDataToServer(), WaitForRestart();
	}
}

TEST_F(PlayfabManagerTest, WhoPlaysElsewhereIsNotWrittenOver) {
	Use("phone");
	Play(5, 77);
	SignIn();
	WaitForUpload();
	// The other device has taken the account over and saved.
	const std::string id = PlayfabManager::playfabId;
	// Goes straight to the back end and past the manager, which learns of the other writer only
	// from the answer to its next upload.
	AccountService::UpdateRows(id, AccountService::anyVersion, {{"deviceid", "\"other\""}, {"Inventory", "theirs"}}, [](const AccountAnswer&) {});
	game->Run(1);
	DataManager::Instance()->AddInventory(5, 1);
	// It must not be taken back by chance either.
	Account().UpdateSingleKey("deviceid", "\"this\"", [](bool success) { EXPECT_FALSE(success); });
	game->Run(200);
	EXPECT_EQ(OnServer().account.rows["Inventory"], "theirs");
	EXPECT_EQ(OnServer().account.rows["deviceid"], "\"other\"");
	// Only a new login finds out how the copies differ and lets the player choose. Until then the
	// device keeps its changes to itself.
	Account().LogInAgain();
	game->Run(1);
	EXPECT_TRUE(IsAsked());
}

TEST_F(PlayfabManagerTest, AnAnswerThatGotLostIsNoOtherDevice) {
	Use("phone");
	Play(5, 77);
	SignIn();
	WaitForUpload();
	// The version moves on by one while "deviceid" still names this device, just as if its own
	// upload had arrived and the answer had not. The next upload must go through without a
	// question.
	AccountService::UpdateRows(PlayfabManager::playfabId, AccountService::anyVersion, {{"Quest", "{}"}}, [](const AccountAnswer&) {});
	game->Run(1);
	Play(5, 88);
	WaitForUpload();
	EXPECT_EQ(CoinsOnServer(), 88);
}

TEST_F(PlayfabManagerTest, SigningOutEmptiesTheDeviceOnlyWhenAllIsSaved) {
	Use("phone");
	Play(5, 77);
	SignIn();
	Account().OnLogout();
	// The line goes down after signing out has begun, so the last upload fails midway. The device
	// must then stay signed in with its progress, as the account doesn't have it yet.
	AccountService::line.offline = true;
	game->Run(40);
	EXPECT_EQ(Coins(), 77);
	EXPECT_TRUE(LoginManager::IsLoggedIn(LoginType::Google));

	// The same at a start that didn't reach the back end.
	Restart();
	game->Run(1);
	EXPECT_FALSE(PlayfabManager::IsLoggedIn());
	Account().OnLogout();
	game->Run(50);
	EXPECT_EQ(Coins(), 77);
	EXPECT_TRUE(LoginManager::IsLoggedIn(LoginType::Google));

	AccountService::line.offline = false;
	// Nothing is called here: the game logs in again by itself once the line is back.
	game->Run(70);
	EXPECT_TRUE(PlayfabManager::IsLoggedIn());
	Account().OnLogout();
	WaitForRestart();
	// The device starts anew with 100 coins and an empty inventory, while the account keeps the
	// 77.
	EXPECT_EQ(Coins(), 100);
	EXPECT_EQ(DataManager::Instance()->GetInventory(5), 0);
	EXPECT_FALSE(LoginManager::IsLoggedIn(LoginType::Google));
	EXPECT_EQ(CoinsOnServer(), 77);
}

TEST_F(PlayfabManagerTest, TokensLieApartWhereOnlyThePlayerCanRead) {
	Use("phone");
	Play(5, 77);
	SignIn();
	const std::string code = GoogleSignIn::currentUser().serverAuthCode;
	EXPECT_EQ(LoginManager::GetAccessToken(LoginType::Google), code);
	// Goes through all settings and not just one key, so the code is also found inside a longer
	// text.
	for (const std::string& key : StoredSettings::Main().Keys())
		EXPECT_EQ(StoredSettings::Main().GetString(key).find(code), std::string::npos) << key;
	// 0600 lets the owner read and write, and nobody else.
	EXPECT_EQ(std::filesystem::status(folder / "phone/credentials.db").permissions(), std::filesystem::perms(0600));
}

TEST_F(PlayfabManagerTest, ASignInThatFailsAnswersOnce) {
	Use("phone");
	Play(5, 77);
	GoogleSignIn::service.offline = true;
	EXPECT_FALSE(SignIn());
	GoogleSignIn::service.offline = false;
	// Three failed requests are too many for one sign-in, while two are made up for. So the third
	// try is the last.
	AccountService::line.failNext = 3;
	EXPECT_FALSE(SignIn());
	AccountService::line.failNext = 2;
	EXPECT_TRUE(SignIn());
	// Without a code there is nothing to wait for either.
	LoginManager::LogOut(LoginType::Google);
	bool answered = false;
	// No frame runs before the check, so the answer has to come within the call itself.
	Account().LoginWithGooglePlayFab([&](bool success) { answered = !success; });
	EXPECT_TRUE(answered);
}

TEST_F(PlayfabManagerTest, TheDevicesOwnAccountGoesWhenTheNewOneHasAll) {
	Use("phone");
	Play(5, 77);
	// The restart at level 5 logs the device in to an account of its own, which the Google sign-in
	// replaces later.
	Restart();
	WaitForUpload();
	const std::string old = PlayfabManager::playfabId;
	const auto isThere = [&] {
		bool found = false;
		AccountService::GetAccount(old, [&](const AccountAnswer& answer) { found = answer.IsGood(); });
		// Hands over the waiting answer without letting time pass. It must arrive before the
		// lambda returns, because the callback writes to a local variable.
		StandIn::Frame(0);
		return found;
	};
	EXPECT_TRUE(SignIn());
	EXPECT_NE(PlayfabManager::playfabId, old);
	// The old account may go only after the upload: until then it is the only one that holds the
	// save, and a kill in between would lose it.
	EXPECT_TRUE(isThere());
	WaitForUpload();
	game->Run(1);
	EXPECT_FALSE(isThere());
}

// The device's own account is still being written to while the player signs in.
TEST_F(PlayfabManagerTest, AnswersOfAnEarlierLoginAreIgnored) {
	const auto user = GoogleSignIn::currentUser;
	for (int step = 0; step < 6; ++step) {
		// A different code for each step, so that no step meets the save of the one before. The
		// original function is put back at the end because it is static.
		GoogleSignIn::currentUser = [step] { return GoogleSignIn::User{fmt::format("code {}", step), "Player", ""}; };
		Use(fmt::format("phone {}", step));
		Play(5, 77);
		Restart();
		AccountService::line.delay = 0.5f;
		Account().ForceSaveLocalDataToServer();
		// Answers take 0.5 seconds, and the sign-in comes after 0 to 0.75 seconds in steps of
		// 0.15. At step 3 (0.45) the first answer is still on its way, and at step 4 (0.6) it has
		// come.
		game->Run(0.15f * float(step));
		EXPECT_TRUE(SignIn());
		AccountService::line.delay = 0;
		WaitForUpload();
		const auto rows = OnServer().account.rows;
		EXPECT_TRUE(PlayerServerData::IsWhole(rows)) << step;
		// If an answer for the old account were taken for one of the new, the device would believe
		// in rows that the new account doesn't have.
		EXPECT_EQ(rows, PlayfabManager::playerTitleData) << step;
	}
	GoogleSignIn::currentUser = user;
}

TEST_F(PlayfabManagerTest, NobodyWaitsForEverForAServiceThatDoesNotAnswer) {
	const auto covered = [] { return !BaseView::openView.empty(); };
	Use("phone");
	Play(5, 77);
	// So long a delay never ends within the test, so only a time limit in the sign-in itself can
	// bring the answer.
	GoogleSignIn::service.delay = 1e6f;
	EXPECT_FALSE(SignIn());
	GoogleSignIn::service.delay = 0;
	AccountService::line.delay = 1e6f;
	EXPECT_FALSE(SignIn());
	AccountService::line.delay = 0;
	EXPECT_TRUE(SignIn());
	WaitForUpload();
	// One more coin that isn't saved yet, so signing out has to wait for an upload that gets no
	// answer.
	Play(5, 78);
	AccountService::line.delay = 1e6f;
	Account().OnLogout();
	game->Run(60);
	// A view that waits for the service must close by itself, or the player could never get on
	// with the game.
	EXPECT_FALSE(covered());
	EXPECT_EQ(Coins(), 78);
	Account().SaveLocalDataToServer();
	game->Run(60);
	EXPECT_FALSE(covered());
	AccountService::line.delay = 0;
}

// Whatever is cut off between two requests, the account holds one moment of the game.
TEST_F(PlayfabManagerTest, ManyRowsArriveTogether) {
	using enum AccountService::Part;
	Use("phone");
	Play(5, 77);
	SignIn();
	WaitForUpload();
	const auto write = [this](const AccountService::Rows& rows, AccountService::Part part) {
		AccountService::UpdateRows(PlayfabManager::playfabId, AccountService::anyVersion, rows, [](const AccountAnswer& answer) {
			EXPECT_TRUE(answer.IsGood());
		}, part);
		StandIn::Frame(100);
	};
	write({{"a", "old"}, {"gone", "old"}}, Whole);
	// This series never gets its Last part. The next First throws it away, so "never" doesn't
	// reach the account.
	write({{"never", "new"}}, First);
	write({{"a", "new"}, {"gone", ""}}, First);
	write({{"b", "new"}}, Next);
	// Rows only wait until the Last part comes, so a reader in between still sees the old save.
	EXPECT_EQ(OnServer().account.rows["a"], "old");
	write({{"c", "new"}}, Last);
	auto rows = OnServer().account.rows;
	for (const char* key : {"a", "b", "c"})
		EXPECT_EQ(rows[key], "new") << key;
	// An empty text removes the row, and it too takes effect only with the Last part.
	EXPECT_FALSE(rows.contains("gone") || rows.contains("never"));
}

TEST_F(PlayfabManagerTest, CountersAreSentOnlyWhenAskedFor) {
	using Name = PlayerStatisticsNameConstant;
	Use("phone");
	Play(5, 77);
	SignIn();
	NewObject("Statistics", [](SceneObject& object) { object.AddComponent<PlayfabPlayerStatisticsManager>(); });
	game->Run(0.1f);
	// Counted in memory though the setting is off, but neither sent nor stored.
	PlayfabPlayerStatisticsManager::AddPlayerState(Name::IapPurchesCount);
	PlayfabPlayerStatisticsManager::AddPlayerState(Name::IapPurchesCount);
	game->Run(0.1f);
	EXPECT_TRUE(OnServer().account.statistics.empty());
	EXPECT_FALSE(StoredSettings::Main().Has("PlayerStatisticsData"));
	Account().playfabDataSaveRemoteConfig.isUsePlayerStatistic = true;
	// Once the setting is on, one more count sends all counters together, with the 2 purchases
	// from before and the zeros.
	PlayfabPlayerStatisticsManager::AddPlayerState(Name::BuildCompleteGem);
	game->Run(0.1f);
	EXPECT_EQ(OnServer().account.statistics, (std::map<std::string, int>{{Name::BuildCompleteGem, 1}, {Name::BuildVersion, GameSettings::Get().gameVersion}, {Name::EnergyShopAdCount, 0}, {Name::EnergyShopCoinCount, 0}, {Name::IapPurchesCount, 2}}));
	EXPECT_TRUE(StoredSettings::Main().Has("PlayerStatisticsData"));
}

// A game that earns coins, signs in and out and chooses the better copy is killed again and again, wherever it may be.
// The most that the player ever had must always be found: on a device, or in an account that can be had back.
TEST_F(PlayfabManagerTest, NothingIsLostWhenTheGameIsKilled) {
	const Shared<Played> played;
	const char* wanted = std::getenv("WENDLOW_KILLS");
	// The environment variable allows longer runs. Text that isn't a number gives 0 rounds, and
	// then best stays 0 and the check after the loop fails.
	const int rounds = wanted ? std::atoi(wanted) : 25;
	// The fixed seed makes the plan of kills the same in each run, though not the exact moment at
	// which they hit.
	std::minstd_rand chance(7);
	for (int round = 0; round < rounds; ++round) {
		// Each round gets 1 to 40 steps further than the last one. The extra wait of up to 10
		// milliseconds lets the kill fall inside a step and not just at its end.
		const int enough = played->steps + 1 + int(chance() % 40);
		ASSERT_TRUE(KillDuring([&] { PlayForEver(unsigned(round), *played); }, [&] { return played->steps >= enough; },
							   useconds_t(chance() % 10'000)))
				<< "the game ended by itself in round " << round;

		// Looks into the stores directly, without starting a game that might repair or upload
		// something first. The coins may be on either device or in the Currency row of an account.
		int most = 0;
		for (const char* device : {"phone", "tablet"})
			most = std::max(most, StoredSettings(folder / device / "settings.db").GetInt("CurrencyCoin"));
		const StoredSettings accounts(folder / "accounts.db");
		for (const std::string& key : accounts.Keys())
			if (key.ends_with("/Currency"))
				most = std::max(most, Member<int>(FromText<Json>(accounts.GetString(key)), "coin"));
		ASSERT_GE(most, played->best) << "round " << round;
	}
	// More than the 100 coins of a new game, so the rounds did earn something and the comparisons
	// above meant something.
	EXPECT_GT(played->best, 100);
	// And so the player finds it.
	int found = 0;
	for (const char* device : {"phone", "tablet"}) {
		Use(device);
		// The last kill may have left the device signed in already, and then no new sign-in is
		// tried.
		const bool isSignedIn = LoginManager::IsLoggedIn(LoginType::Google) || SignIn();
		EXPECT_TRUE(isSignedIn);
		// Counts both the device and its account, as a question about the two copies may still be
		// open and either can be chosen.
		found = std::max({found, Coins(), CoinsOnServer()});
	}
	EXPECT_GE(found, played->best);
}
