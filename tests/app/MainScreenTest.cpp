// The main screen over the real board, with a finger.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/ItemRemoveHelper.h"
#include "board/items/UnlockRewards.h"
#include "engine/app/HeadlessGame.h"
#include "engine/app/OpenLink.h"
#include "engine/store/StoredSettings.h"
#include "framework/GamePlaySettingManager.h"
#include "framework/GameplayUIManager.h"
#include "framework/MergeLocalization.h"
#include "framework/data/DataManager.h"

#include <gtest/gtest.h>

// Starts a game for each test, waits for the board and then drives the main screen by the names of
// its buttons. The tests follow level rewards, a setting that needs a confirmation, gems for
// visited pages, the shovel and a change of language. Most go through TapAndWait, whose pause lets
// a window arrive before the next tap. The link sink is shared by the whole process, so TearDown
// clears it for the next test.
struct MainScreenTest : testing::Test {
	HeadlessGame game{StartGame};

	void SetUp() override {
		WaitForBoard(game);
	}
	void TearDown() override { linkSink = nullptr; }
	void TapAndWait(const char* name) {
		game.Tap(name);
		game.Run(1.2f);
	}
};

TEST_F(MainScreenTest, ANewLevelIsPaidOnceAndCelebrated) {
	const int coins = DataManager::Coin().Value();
	DataManager::XP().ForceUpdateLevel();
	game.Run(1.5f);
	const UnlockRewardsConfig reward = UnlockRewards::GetUnlockReward(2);
	EXPECT_TRUE(game.Shows("Level Up!"));
	EXPECT_TRUE(game.Shows(std::to_string(reward.coins)));
	// The coins are booked before Claim is tapped. The same sum is expected after the tap, so the
	// window celebrates the reward and doesn't pay it again.
	EXPECT_EQ(DataManager::Coin().Value(), coins + reward.coins) << "of the level that the player sees";
	TapAndWait("LevelUpView/Claim");
	EXPECT_FALSE(game.Shows("New Recipe!")) << "nobody cooks yet";
	game.Run(4);
	EXPECT_EQ(DataManager::Coin().Value(), coins + reward.coins);
	EXPECT_TRUE(game.Shows(std::to_string(coins + reward.coins)));
	EXPECT_FALSE(game.Shows("Level Up!"));
}

TEST_F(MainScreenTest, CollectingWithoutAQuestionMustBeConfirmed) {
	TapAndWait("settings");
	TapAndWait("Ask before collecting/Toggle");
	// The first tap on the toggle just asks. BlueButton leaves the setting on and GreenButton
	// turns it off, while turning it on again needs no answer.
	EXPECT_TRUE(GamePlaySettingManager::IsCurrencyCollectOn());
	TapAndWait("BlueButton");
	EXPECT_TRUE(GamePlaySettingManager::IsCurrencyCollectOn());
	TapAndWait("Ask before collecting/Toggle");
	TapAndWait("GreenButton");
	EXPECT_FALSE(GamePlaySettingManager::IsCurrencyCollectOn());
	TapAndWait("Ask before collecting/Toggle");
	EXPECT_TRUE(GamePlaySettingManager::IsCurrencyCollectOn());
}

TEST_F(MainScreenTest, EachNetworkPaysOnceWhenThePlayerComesBack) {
	// Being static, the counter needs no capture in the sink. It also keeps its value if the test
	// runs again in the same process, hence the reset.
	static int opened;
	opened = 0;
	linkSink = [](const std::string&) { ++opened; };
	const int gems = DataManager::Gems().Value();
	TapAndWait("settings");
	TapAndWait("Community");
	game.Tap("CommunityView/YouTube");
	game.Tap("CommunityView/Facebook");
	EXPECT_EQ(DataManager::Gems().Value(), gems);
	game.Leave(TimeSpan::FromMinutes(1));
	// Both pages were opened before one absence, and each pays 5: 2 * 5 = 10. Before the player
	// left, nothing was paid.
	EXPECT_EQ(DataManager::Gems().Value(), gems + 10);
	game.Tap("CommunityView/YouTube");
	game.Leave(TimeSpan::FromMinutes(1));
	game.Run(4);
	EXPECT_EQ(DataManager::Gems().Value(), gems + 10);
	// YouTube, Facebook and YouTube again: the repeated tap still opens the page, though it no
	// longer pays.
	EXPECT_EQ(opened, 3);

	// Forgetting what was paid makes YouTube worth gems again, so the zero below comes from the
	// page that didn't open and not from an earlier payment.
	StoredSettings::Main().Delete("CommunityRewardConfigData");
	// No page, no gems.
	linkSink = nullptr;
	// Copied into a string, because the pointer from getenv may not survive the setenv that
	// follows.
	const std::string path = std::getenv("PATH");
	setenv("PATH", "/nowhere", 1);
	TapAndWait("CommunityView/YouTube");
	game.Leave(TimeSpan::FromMinutes(1));
	EXPECT_EQ(DataManager::Gems().Value(), gems + 10);
	setenv("PATH", path.c_str(), 1);
	linkSink = [](const std::string&) {};

	game.Tap("CommunityView/YouTube");
	game.Run(0.3f);
	TapAndWait("CommunityView/Close");
	// This time the player never leaves the game: a short wait and closing the window are enough,
	// and 10 + 5 makes 15.
	EXPECT_EQ(DataManager::Gems().Value(), gems + 15);
}

TEST_F(MainScreenTest, TheShovelExplainsItselfAndTakesAnItemAway) {
	TapAndWait("shovel");
	EXPECT_TRUE(game.IsVisible("RemoveUsePopUp/OK"));
	TapAndWait("RemoveUsePopUp/OK");
	const std::vector<BaseCell*> cells = AreaManager::Instance()->GetUnlockCell();
	const auto egg = std::find_if(cells.begin(), cells.end(), [](const BaseCell* cell) { return cell->HasItem() && !cell->IsBlock(); });
	game.Drag("shovel", (*egg)->Object(), 0.5f);
	game.Run(1);
	EXPECT_TRUE(game.IsVisible("RemoveConformationView/Yes"));
	// No keeps the item on its cell, so the loop below can drag the shovel to the same one again.
	TapAndWait("RemoveConformationView/No");

	// Another thumb rests on the screen, or has just moved the view.
	const Vec2 free{540, 1500};
	// With 0 the second finger just rests, with 150 it has moved the view before the shovel
	// starts. It stays down during the whole drag and is lifted before the answer, so that each
	// round can press it afresh.
	for (const float way : {0.f, 150.f}) {
		SCOPED_TRACE(way);
		game.Press(free, 1);
		game.MoveTo(free + Vec2{way, 0}, 0.2f, 1);
		game.Drag("shovel", (*egg)->Object(), 0.5f);
		game.Run(1);
		EXPECT_FALSE(ItemRemoveHelper::Instance()->IsRemoveEnable());
		EXPECT_TRUE(game.IsVisible("RemoveConformationView/Yes"));
		game.Release(1);
		TapAndWait("RemoveConformationView/No");
	}
}

TEST_F(MainScreenTest, AnotherLanguageReachesWindowsThatWereBuiltBefore) {
	static constexpr const char* windows[]{"PlayerProfileView", "MarketView", "EnergyView", "GemsShopView", "PremiumSpinWheelView", "DailyTaskView",
										   "DiscoveryView", "PiggyBankView", "AdPassView", "LeaderBoardLeaugeInfoView", "ProgressionBundleIAPView"};
	// Shows one window long enough to read its texts. The wait after Hide keeps them from being
	// counted with the next window.
	const auto textsOf = [this](const char* window) {
		BaseView* view = GameplayUIManager::GetView(window);
		view->Show();
		game.Run(0.6f);
		const std::vector<std::string> texts = game.Texts();
		view->Hide();
		game.Run(0.6f);
		return texts;
	};
	// This pass builds the windows in the first language, and its texts are dropped. Without it
	// they would be built in German from the start and the test would prove nothing.
	for (const char* window : windows)
		textsOf(window);
	MergeLocalization::SetLanguage("German");
	std::string all;
	for (const char* window : windows)
		for (const std::string& text : textsOf(window)) {
			// A text left in English has a translation that differs from it, and so fails. A text
			// without an entry falls back to itself and passes.
			EXPECT_EQ(MergeLocalization::GetTranslate(text).value_or(text), text) << "is English in " << window;
			all += text + "\n";
		}
	// A German price has a comma, a no-break space and the sign behind the number. The code EUR
	// must not stand in for the sign.
	EXPECT_NE(all.find("0,99\u00a0€"), std::string::npos) << all;
	EXPECT_EQ(all.find("EUR"), std::string::npos) << all;
}
