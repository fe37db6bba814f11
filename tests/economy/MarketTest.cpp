/*
 * Buys from the market's slots and checks what is charged, what is saved per slot and when the
 * goods change. Purchases made in an open window gather in a hidden reward bubble that appears
 * when the window closes. The period tests move the clock both ways and write the saved section by
 * hand, so that the next start has to cope with old or broken data.
 */
#include "ShopBoard.h"

#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "engine/core/Clock.h"
#include "framework/GameMode.h"

struct MarketTest : ShopBoard {
	static MarketManager& Market() { return *MarketManager::Instance(); }
	void Open(MarketTabType tab) {
		Window<MarketView>().Show(tab);
		game.Run(1);
	}
	// The slot must exist in that tab, since the result is followed without a check. It is looked
	// up anew on each call, so it also fits after a restart.
	static const MarketSlotSaveDataConfig& Saved(MarketTabType tab, int id) { return *Market().GetSaveItem(tab, id); }
};

TEST_F(MarketTest, WhatIsBoughtComesInOneBubbleWhenTheWindowCloses) {
	DataManager::Coin().SetValue(1000);
	DataManager::Gems().SetValue(30);
	Open(MarketTabType::Special);
	Picture("market.png");
	game.Tap("Slot 2/Buy");
	game.Run(0.3f);
	EXPECT_EQ(DataManager::Coin().Value(), 750);
	game.Tap("Slot 1/Claim");
	game.Run(0.3f);
	Picture("market2.png");
	EXPECT_EQ(Saved(MarketTabType::Special, 1).buyCount, 1);
	EXPECT_FALSE(game.IsVisible("Slot 1/Claim"));

	// Gems are asked for.
	game.Tap("Slot 4/Buy");
	game.Run(1);
	Picture("confirm.png");
	game.Tap("ItemBuyConformationView/Buy");
	game.Run(1);
	// Slot 4 takes 25 of the 30 gems, and only after the question is answered.
	EXPECT_EQ(DataManager::Gems().Value(), 5);
	game.Tap("Slot 2/Info");
	game.Run(1);
	Picture("chest.png");
	game.Tap("ChestRewardInfoPopup/Close");
	game.Run(1);

	ASSERT_EQ(RewardBubbleHelper::Instance()->Bubbles().size(), 1u);
	// The same bubble is watched before and after closing. It holds three rewards, from slots 2, 1
	// and 4, and stays inactive while the market is open.
	const RewardBubble* bubble = RewardBubbleHelper::Instance()->Bubbles()[0];
	EXPECT_FALSE(bubble->Object().IsActive());
	EXPECT_EQ(bubble->pendingRewards.size(), 3u);
	game.Tap("MarketView/Close");
	game.Run(1);
	EXPECT_TRUE(bubble->Object().IsActive());

	Open(MarketTabType::Coin);
	Picture("coins.png");
}

TEST_F(MarketTest, KeepsItsGoodsUntilThePeriodEnds) {
	using enum MarketTabType;
	DataManager::Coin().SetValue(1000);
	GameMode::Current().record->discovery.AddToDiscovery(20, 1, {});
	Open(Special);
	game.Tap("Slot 2/Buy");
	game.Run();
	const DateTime end = Market().EndTime();
	EXPECT_EQ(end - Clock::Now() <= TimeSpan::FromHours(6), true);

	Restart(TimeSpan::FromHours(1));
	Open(Special);
	EXPECT_EQ(Market().EndTime(), end);
	EXPECT_EQ(Saved(Special, 2).buyCount, 1);

	// The periods go on while nobody plays.
	GameMode::Current().record->SaveSection("marketData", ToText(MarketDataConfig{DateTime(2026, 5, 4, 12), {}}));
	Clock::SetNow(DateTime(2026, 5, 5, 7, 59, 20));
	Restart();
	// The saved period ended on the 4th at 12:00. Steps of six hours lead over 18:00, 0:00 and
	// 6:00 to 12:00 on the 5th, the first end after 7:59:20.
	EXPECT_NEAR((Market().EndTime() - DateTime(2026, 5, 5, 12)).TotalSeconds(), 0, 0.1);
	Open(Special);
	EXPECT_EQ(Saved(Special, 2).buyCount, 0);

	// Seven hours lead past that 12:00 without a restart, so the running market must start a new
	// period itself.
	game.Leave(TimeSpan::FromHours(7));
	game.Run(1.1f);
	EXPECT_GT(Market().EndTime(), Clock::Now());

	// The clock was ahead.
	Clock::SetNow(Clock::Now() - TimeSpan::FromDays(365));
	game.Run(1.1f);
	EXPECT_LE(Market().EndTime(), Clock::Now() + TimeSpan::FromHours(6));
}

TEST_F(MarketTest, NothingIsPaidForGoodsThatAreGone) {
	DataManager::Gems().SetValue(20);
	Open(MarketTabType::Special);
	game.Tap("Slot 4/Buy");
	game.Run(1);
	// The goods change while the question is still open. It has to close, so that the tap after it
	// costs nothing.
	Market().ResetMarket();
	game.Run(0.1f);
	game.Tap("ItemBuyConformationView/Buy");
	game.Run(1);
	EXPECT_EQ(DataManager::Gems().Value(), 20);
	EXPECT_FALSE(game.IsVisible("ItemBuyConformationView/Buy"));
}

TEST_F(MarketTest, NewGoodsCanBeBoughtAndDamagedOnesAreReplaced) {
	DataManager::Gems().SetValue(100);
	Open(MarketTabType::Special);
	game.Tap("Slot 1/Claim");
	game.Run(1);
	game.Tap("NewGoods");
	game.Run(1);
	game.Tap("BlueButton");
	game.Run(1);
	// New goods cost 99 of the 100 gems, and the slot claimed before can be claimed again.
	EXPECT_EQ(DataManager::Gems().Value(), 1);
	EXPECT_TRUE(game.IsVisible("Slot 1/Claim"));

	// The text breaks off after a key and can't be read, so the next start has to come up with
	// fresh goods.
	GameMode::Current().record->SaveSection("marketData", "{\"endTime\":");
	Restart();
	Open(MarketTabType::Special);
	EXPECT_TRUE(game.IsVisible("Slot 1/Claim"));
}
