// The account through the real game, with a finger.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "economy/purchases/IAPManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/store/StoredSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/backend/AccountService.h"
#include "services/backend/PlayerServerData.h"
#include "services/backend/PlayfabManager.h"
#include "services/store/StoreService.h"

#include <gtest/gtest.h>

struct AccountTest : testing::Test {
	HeadlessGame game{StartGame};

	// The line is not part of the fixture, so it is emptied here before the next test starts.
	~AccountTest() override { AccountService::line = {}; }

	static PlayfabManager& Account() { return *PlayfabManager::Instance(); }
	// Plays at a level with an account until the account has everything.
	void PlayAndSave() {
		WaitForBoard(game);
		DataManager::Level().SetValue(5);
		// Has been to the map; otherwise the way there would be shown meanwhile.
		PlayerPrefbsHelper::SetInt("IsPlayMetaViewTutorialInMainGame", 1);
		game.Restart();
		WaitForBoard(game);
		DataManager::Coin().SetValue(55);
		DataManager::Instance()->SaveSection("iapOfferDataConfig", "bought");
		game.Run();
		Account().ForceSaveLocalDataToServer();
		game.Run(5);
		// A failed ASSERT only leaves this helper; the test that called it goes on.
		ASSERT_TRUE(Account().IsAllSaved());
	}
	// What is done ends in a new start of the game.
	template <class Do> void Restarting(Do&& act) {
		// Has to be taken before the act, which may already begin the restart. The old DataManager
		// being gone is the sign that the new start has come; waiting for the board alone could be
		// satisfied by the old one.
		const Ref<DataManager> old = DataManager::Instance();
		act();
		game.RunUntil([&] { return !old; }, 40);
		WaitForBoard(game);
	}
	void Tap(const char* place) {
		// Waits for the place to appear, then leaves half a second before the tap and after it, so
		// that callers can check the result at once.
		game.RunUntil([&] { return game.IsVisible(place); });
		game.Run(0.5f);
		game.Tap(place);
		game.Run(0.5f);
	}
};

// Signs in, refuses to sign out, signs out for real, and then fetches the account's copy onto the
// emptied device.
TEST_F(AccountTest, APlayerSignsInAndOutAndGetsEverythingBack) {
	WaitForBoard(game);
	EXPECT_TRUE(game.IsVisible("restore"));
	DataManager::Level().SetValue(5);
	game.Restart();
	WaitForBoard(game);
	EXPECT_FALSE(game.IsVisible("restore"));
	DataManager::Coin().SetValue(55);
	DataManager::Instance()->SaveSection("iapOfferDataConfig", "bought");

	// What only this device has; and what is in store on the map.
	PlayerPrefbsHelper::SetInt("Music", 0);
	StoredSettings::Main().SetString("Language", "English");
	MetaDataManager::Instance()->SaveSection("landmarkStorageData", "towers");

	Tap("settings");
	Tap("Your Account");
	Tap("GoogleButton");
	Tap("LoginSuccessView/OK");
	EXPECT_TRUE(PlayfabManager::IsLoggedIn());

	Tap("Your Account");
	EXPECT_TRUE(game.Shows("      Logout"));
	Tap("GoogleButton");
	// The blue answer keeps the player signed in; the red one below signs out and restarts the
	// game.
	Tap("MessageView/BlueButton");
	EXPECT_TRUE(PlayfabManager::IsLoggedIn());
	Tap("GoogleButton");
	Restarting([this] { Tap("MessageView/RedButton"); });
	// Signing out empties what belongs to the player, on the board and on the map. What belongs to
	// the device stays: the music is still off and the language still stored.
	EXPECT_EQ(DataManager::Instance()->GetText("iapOfferDataConfig"), "");
	EXPECT_EQ(MetaDataManager::Instance()->GetText("landmarkStorageData"), "");
	EXPECT_FALSE(SoundManager::IsMusicOn());
	EXPECT_TRUE(StoredSettings::Main().Has("Language"));

	Tap("restore");
	Tap("GoogleButton");
	Tap("LoginSuccessView/OK");
	game.RunUntil([&] { return game.Shows("Which garden is yours?"); });
	// Nothing is left on this device to choose, so only the account's copy is offered. Levels are
	// stored from zero and shown from one: the 5 set above reads as Level 6.
	EXPECT_FALSE(game.IsVisible("LocalSide"));
	EXPECT_TRUE(game.Shows("Level 6"));
	Tap("CloudSide/Choose");
	Restarting([this] { Tap("Replace"); });
	EXPECT_GE(DataManager::Coin().Value(), 55) << "and what the quest to sign in pays";
	EXPECT_EQ(DataManager::Instance()->GetText("iapOfferDataConfig"), "bought");
	EXPECT_EQ(MetaDataManager::Instance()->GetText("landmarkStorageData"), "towers");
	EXPECT_FALSE(PlayfabManager::dataSyncNeed);
}

TEST_F(AccountTest, ADamagedGameIsNotWrittenOverTheAccounts) {
	PlayAndSave();
	// The scenes go first, so that nothing in them can save good data over the broken text below.
	game.engine->scenes.Clear();
	// The text stops where a value should follow, so it cannot be read as JSON.
	StoredSettings::Main().SetString("PlayerData", "{\"cellData\":");
	game.Restart({}, true);
	WaitForBoard(game);
	game.RunUntil([&] { return game.Shows("was damaged"); });
	Tap("InfoView/OK");
	game.Run(5);
	// The sync is still open after five seconds, and the account keeps its own copy until the
	// player has chosen.
	EXPECT_TRUE(PlayfabManager::dataSyncNeed);
	EXPECT_EQ(Account().GetRawData("IapOfferData"), "bought");
	game.Restart();
	WaitForBoard(game);
	Tap("CloudSide/Choose");
	Restarting([this] { Tap("Replace"); });
	EXPECT_EQ(DataManager::Instance()->GetText("iapOfferDataConfig"), "bought");
	game.Run(2);
	EXPECT_FALSE(PlayfabManager::dataSyncNeed);
}

TEST_F(AccountTest, WhoPlaysOnAnotherDeviceIsToldAndCanComeBack) {
	PlayAndSave();
	// Writes straight to the account, as another device would: with its own device id and another
	// offer. The next save from here then has to notice that somebody else was there.
	AccountService::UpdateRows(PlayfabManager::playfabId, AccountService::anyVersion,
							   {{"deviceid", "\"tablet\""}, {"IapOfferData", "theirs"}}, [](const AccountAnswer&) {});
	game.Run();
	Account().ForceSaveLocalDataToServer();
	Tap("Play on here");
	Tap("LocalSide/Choose");
	Restarting([this] { Tap("Replace"); });
	Account().ForceSaveLocalDataToServer();
	game.Run(5);
	EXPECT_TRUE(Account().IsAllSaved());
	// The local side was chosen, so this device's text has replaced the other one's.
	EXPECT_EQ(Account().GetRawData("IapOfferData"), "bought");
}

// Whichever copy the player takes, what was bought meanwhile is there, once.
TEST_F(AccountTest, APurchaseOutlivesTheChoice) {
	// The store now answers each purchase with a yes. The answer outlives the test, so it is set
	// back at the end.
	StoreService::answer = StoreService::Buy;
	PlayAndSave();
	const int gems = DataManager::Gems().Value();
	int bought = 0;
	for (const char* copy : {"CloudSide/Choose", "LocalSide/Choose"}) {
		SCOPED_TRACE(copy);
		AccountService::UpdateRows(PlayfabManager::playfabId, AccountService::anyVersion, {{"deviceid", "\"tablet\""}}, [](const AccountAnswer&) {});
		game.Run();
		Account().ForceSaveLocalDataToServer();
		Tap("Play on here");
		game.RunUntil([&] { return game.IsVisible("CloudSide/Choose"); });
		IAPManager::Instance()->PurchaseProduct("wendlow.gems.1");
		game.Run(1);
		// The first round measures what one purchase brings, and the second expects twice that. If
		// one brings 100 gems, bought is 100 and then 200, both counted from the gems at the
		// start.
		bought = bought ? 2 * bought : DataManager::Gems().Value() - gems;
		EXPECT_EQ(DataManager::Gems().Value(), gems + bought);
		// The question is asked again after a kill.
		game.Restart({}, true);
		WaitForBoard(game);
		Tap(copy);
		Restarting([this] { Tap("Replace"); });
		game.Run(5);
		// Same sum as before the restart: the chosen copy has neither lost the purchase nor
		// granted it a second time.
		EXPECT_EQ(DataManager::Gems().Value(), gems + bought);
		if (game.Shows("Your purchase is here"))
			Tap("InfoView/OK");
		EXPECT_TRUE(StoreService::Unfinished().empty());
	}
	// Without this, a purchase that brings nothing would pass every sum above, since twice 0 is
	// still 0.
	EXPECT_GT(bought, 0);
	StoreService::answer = StoreService::Ask;
}

// Rows are on their way at some of these moments.
TEST_F(AccountTest, AWipedDeviceDoesNotWipeTheAccount) {
	PlayAndSave();
	for (const float seconds : {0.f, 0.1f, 0.21f, 0.23f}) {
		// Another text goes in first, so that saving the old one again is a change. The value ends
		// the same in each round, which lets the checks below stay the same.
		DataManager::Instance()->SaveSection("iapOfferDataConfig", std::to_string(seconds));
		DataManager::Instance()->SaveSection("iapOfferDataConfig", "bought");
		Account().ForceSaveLocalDataToServer();
		game.Run(seconds);
		Restarting([] { DataManager::Instance()->ClearAllDataAndRestartGame(); });
		EXPECT_TRUE(PlayfabManager::dataSyncNeed);
		game.Run(5);
		// The wiped device has had five seconds to send its emptiness, and the account still has
		// the offer and the 55 coins.
		EXPECT_EQ(Account().GetRawData("IapOfferData"), "bought");
		EXPECT_EQ(Account().GetData<CurrencyDataConfig>("Currency").coin, 55);
		// Brings the account's copy back, so that the next round again starts with a full device.
		Restarting([] { Account().SaveCloudDataToLocal(); });
		EXPECT_EQ(DataManager::Coin().Value(), 55);
	}
}
