/*
 * Plays the energy shop on a running board with the clock set by hand: the free wheel, the energy
 * packs paid in coins and the premium wheel paid in gems. A test sets the hour or a balance, acts
 * by taps or directly through the manager, lets the game run and then compares balances and saved
 * data. Restarts in between show what the record keeps.
 */
#include "ShopBoard.h"

#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/energyshop/PremiumSpinWheelView.h"
#include "economy/energyshop/SpinWheelView.h"
#include "engine/core/Clock.h"

// The free wheel waits from 6 to 11, from 12 to 17 and from 18 to 23 o'clock.
struct EnergyShopTest : ShopBoard {
	static EnergyShopManager& Shop() { return *EnergyShopManager::Instance(); }
	static int Energy() { return DataManager::Energy().Value(); }
	void At(int day, int hour, int minute) {
		Clock::SetNow(DateTime(2026, 6, day, hour, minute));
		game.Run(1.1f);
	}
};

TEST_F(EnergyShopTest, TheFirstSpinIsTheJackpotAtAnyHour) {
	At(1, 23, 30);
	EXPECT_TRUE(Shop().IsSpinAvailable());
	Window<EnergyView>().Show(EnergyView::Shop);
	game.Run(1);
	Picture("energy.png");
	game.Tap("Free spin/Spin");
	game.Run(1);
	// Read before the spin, because Close is tapped and the window hidden two seconds into it, and
	// the energy must still arrive.
	const int before = Energy();
	game.Tap("SpinWheelView/Spin");
	game.Run(2);
	Picture("wheel.png");
	game.Tap("SpinWheelView/Close");
	// As the back key does.
	Window<SpinWheelView>().Hide();
	game.Run(5);
	Picture("jackpot.png");
	EXPECT_EQ(Energy(), before + Shop().config.spinWheelReawardConfigs[0].rewardAmount);
	EXPECT_FALSE(Shop().IsSpinAvailable());
	game.Tap("SpinWheelView/Claim");
	game.Run(1);
	EXPECT_FALSE(game.Shows("Lucky Wheel"));
	Restart();
	EXPECT_FALSE(Shop().IsSpinAvailable());
}

TEST_F(EnergyShopTest, OneSpinWaitsInEachWindow) {
	At(1, 10, 0);
	Shop().ClaimSpinReward(1);
	// Every hour is taken at one minute past. The order matters: the claim at 10:00 blocks 10:01,
	// 11:01 lies between windows, and the spin open at 12:01 is not taken and has lapsed by 17:01.
	struct { int day, hour; bool isAvailable; const char* what; } cases[]{
			{1, 10, false, "taken"},	   {1, 11, false, "between two windows"}, {1, 12, true, "the next window"},
			{1, 17, false, "it was missed"}, {1, 19, true, "the evening"},		   {2, 5, false, "the night"},
			{2, 6, true, "the next morning"}};
	for (const auto& [day, hour, isAvailable, what] : cases) {
		At(day, hour, 1);
		EXPECT_EQ(Shop().IsSpinAvailable(), isAvailable) << what;
	}
	// The clock was ahead for a while.
	At(30, 7, 0);
	// This claim makes the wheel wait from the 30th on. Back on the 2nd, that far-off time must
	// not block the spin.
	Shop().ClaimSpinReward(1);
	At(2, 12, 10);
	EXPECT_TRUE(Shop().IsSpinAvailable());
	// Claimed in the last window of the day, it waits for the first one of the next.
	At(2, 20, 10);
	Shop().ClaimSpinReward(1);
	EXPECT_EQ(Shop().Data().endTimeForResetSpinWheel, DateTime(2026, 6, 3, 6));
}

TEST_F(EnergyShopTest, AWheelThatStopsAfterItsWindowStillPays) {
	At(1, 10, 0);
	Shop().ClaimSpinReward(1);
	At(1, 16, 59);
	game.Tap("spin");
	game.Run(1);
	const int before = Energy();
	game.Tap("SpinWheelView/Spin");
	game.Run(1);
	At(1, 17, 0);
	game.Run(6);
	EXPECT_GT(Energy(), before);
	At(1, 18, 1);
	EXPECT_TRUE(Shop().IsSpinAvailable());
}

TEST_F(EnergyShopTest, PacksCostWhatTheyShould) {
	// Coins owned, then the price asked: 11 coins make it 10 and 350 make it 350, while 10 and 355
	// both make it 0.
	for (const auto& [coins, price] : {std::pair{10, 0}, {11, 10}, {350, 350}, {355, 0}}) {
		DataManager::Coin().SetValue(coins);
		EXPECT_EQ(Shop().EnergyPackCoins(), price);
	}
	// Enough for all five packs, which cost 500 + 1000 + 3 * 2000 = 7500 together.
	DataManager::Coin().SetValue(355 + 10000);
	std::vector<int> prices;
	for (int i = 0; i < 5; ++i) {
		prices.push_back(Shop().AdvancePackCoins());
		const int before = Energy();
		Shop().BuyAdvancePack({});
		EXPECT_EQ(Energy(), before + 80);
	}
	EXPECT_EQ(prices, (std::vector{500, 1000, 2000, 2000, 2000}));
	// The two absences add up to 24 hours: after 23.9 the price is still 2000, after the rest it
	// is back at 500.
	Restart(TimeSpan::FromHours(23.9));
	game.Run(0.1f);
	EXPECT_EQ(Shop().AdvancePackCoins(), 2000);
	Restart(TimeSpan::FromHours(0.1));
	game.Run(0.1f);
	EXPECT_EQ(Shop().AdvancePackCoins(), 500);
	DataManager::Coin().SetValue(499);
	const int before = Energy();
	Shop().BuyAdvancePack({});
	EXPECT_EQ(Energy(), before);
}

TEST_F(EnergyShopTest, ThePremiumWheelIsPaidDrawnAndGivenAtOnce) {
	DataManager::Gems().SetValue(20);
	Window<PremiumSpinWheelView>().Show();
	game.Run(1);
	Picture("premium.png");
	const int before = Energy();
	game.Tap("PremiumSpinWheelView/Spin");
	game.Run();
	// The turn cost 15 of the 20 gems. Gems, energy and turns are checked before the wheel has had
	// time to stop.
	EXPECT_EQ(DataManager::Gems().Value(), 5);
	EXPECT_EQ(Energy(), before + 30) << "the first set is decided";
	EXPECT_EQ(Shop().Data().premiumSpinRemainingTurns, 2);
	game.Run(8);
	// The next turn costs more than there is.
	game.Tap("PremiumSpinWheelView/Spin");
	game.Run();
	EXPECT_EQ(DataManager::Gems().Value(), 5);
	EXPECT_EQ(Shop().Data().premiumSpinRemainingTurns, 2);
}
