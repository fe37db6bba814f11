/*
 * Runs timed offers, bundles, shortages and the piggy bank through purchase, absence and restart.
 * Offers are started through their manager or by the level, bought by taps in their windows, and
 * answered by the store as StoreService::answer says. What is paid for must arrive exactly once,
 * even if the game is restarted before it is collected or the offer's time runs out. Other tests
 * shift the clock to see that end times neither stretch nor get lost.
 */
#include "ShopBoard.h"

#include "board/Deeds.h"
#include "economy/bundle/ProgressionBundleIAPView.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/gemshop/GemsShopView.h"
#include "economy/market/MarketView.h"
#include "economy/offers/OfferView.h"
#include "economy/piggybank/PiggyBankManager.h"
#include "engine/core/Clock.h"

struct OffersTest : ShopBoard {
	static IAPOfferManager& Offers() { return *IAPOfferManager::Instance(); }
	static PiggyBankManager& Piggy() { return *PiggyBankManager::Instance(); }
	static int Gems() { return DataManager::Gems().Value(); }
	// Offers don't come by themselves before that.
	void SettleIn() {
		game.Leave(TimeSpan::FromMinutes(15));
		game.Run(2);
	}
	// Reports energy as worked off without any real play. The piggy bank fills from these deeds.
	static void Work(int energy) { Deeds::onDeed({Deed::EnergyWorkedOff, 0, 0, energy, TestBoard::Cell(0, 0)}); }
};

TEST_F(OffersTest, TheStarterOfferComesOnceAndEndsForGood) {
	DataManager::Level().SetValue(6);
	game.Run(2);
	Close<LevelUpView>();
	game.Run(25);
	// After 25 seconds the offer's time is already running, though its window opens only during
	// the next 7.
	EXPECT_TRUE(Offers().GetEndTime(3).IsSet());
	EXPECT_FALSE(game.Shows("Welcome Basket")) << "first comes what the level brings";
	game.Run(7);
	EXPECT_TRUE(game.Shows("Welcome Basket"));
	Picture("offer.png");
	const DateTime end = Offers().GetEndTime(3);
	EXPECT_GT(end - Clock::Now(), TimeSpan::FromDays(3.9));
	level = 6;
	Restart();
	EXPECT_FALSE(IsOpen<OfferView>()) << "it waits at the edge";
	// A restart must not give the offer a fresh period.
	EXPECT_EQ(Offers().GetEndTime(3), end);
	game.Tap("offers");
	game.Run(1);
	game.Tap("offer 3");
	game.Run(1);

	const int before = Gems();
	game.Tap("Pack/Buy");
	game.Run(2);
	EXPECT_EQ(Gems(), before + 120);
	EXPECT_FALSE(IsOpen<OfferView>());
	EXPECT_TRUE(Offers().IsOfferFinish(3));
	Restart();
	game.Tap("offers");
	game.Tap("energyOffers");
	game.Run(1);
	EXPECT_TRUE(IsOpen<EnergyView>());
	Close<EnergyView>();
	game.Tap("offers");
	EXPECT_TRUE(game.IsVisible("permanentOffer"));
	// Started with false, the offer opens no window of its own.
	Offers().StartOffer(8, Clock::Now() + TimeSpan::FromDays(1), false);
	game.Run();
	EXPECT_TRUE(game.IsVisible("permanentOffer"));
	EXPECT_FALSE(IsOpen<OfferView>());
	// An offer that is finished can't be started again, so its end time stays unset.
	Offers().StartOffer(3, Clock::Now() + TimeSpan::FromDays(1), true);
	EXPECT_FALSE(Offers().GetEndTime(3).IsSet());
}

TEST_F(OffersTest, APaidPackBringsItsFreeOneHoweverTheWindowIsLeft) {
	Offers().StartOffer(9, Clock::Now() + TimeSpan::FromDays(1), true);
	SettleIn();
	Picture("two.png");
	game.Tap("FreePack/Free");
	game.Run(0.3f);
	const int coins = DataManager::Coin().Value(), gems = Gems();
	game.Tap("Pack/Buy");
	game.Run(1);
	// The paid pack gives its 150 gems at once, while the 500 coins of the free one wait to be
	// collected.
	EXPECT_EQ(Gems(), gems + 150);
	EXPECT_EQ(DataManager::Coin().Value(), coins);
	// Killed before it was collected: the offer still knows.
	Restart();
	// The window comes back by itself because the free pack is still owed. Closing it pays the
	// coins, and the second restart must not pay them again.
	ASSERT_TRUE(IsOpen<OfferView>());
	Close<OfferView>();
	EXPECT_EQ(DataManager::Coin().Value(), coins + 500);
	Restart();
	EXPECT_FALSE(IsOpen<OfferView>());
	EXPECT_EQ(DataManager::Coin().Value(), coins + 500);
}

TEST_F(OffersTest, APaidPackBringsItsFreeOneAlsoWhenItsTimeIsOver) {
	Offers().StartOffer(9, Clock::Now() + TimeSpan::FromHours(1), true);
	SettleIn();
	const int coins = DataManager::Coin().Value();
	game.Tap("Pack/Buy");
	game.Run(1);
	// Two hours outlast the offer's one. With no window left to collect in, the start itself pays
	// the coins.
	Restart(TimeSpan::FromHours(2));
	EXPECT_FALSE(IsOpen<OfferView>());
	EXPECT_EQ(DataManager::Coin().Value(), coins + 500);
	Restart();
	EXPECT_EQ(DataManager::Coin().Value(), coins + 500);
}

// Also if the game hears of the purchase only at its next start.
TEST_F(OffersTest, AnOfferOpensItsArea) {
	// With Buy the area opens right after the purchase. With Interrupt it opens only after the
	// restart. Each pass has its own area and offer: 2 with 10, then 3 with 4.
	for (const auto answer : {StoreService::Buy, StoreService::Interrupt}) {
		const int id = answer == StoreService::Buy ? 2 : 3;
		AreaMap isle = TestBoard::Area(id, {0, id + 1}, {"e.."}, {{"offerId", id == 2 ? 10 : 4}, {"level", 4}});
		isle.kind = "IAPAreaUnlocker";
		// The board is built from this map at every load, so the new area appears with the next
		// restart.
		board.map.areas.push_back(isle);
		level = 0;
		Restart();
		// Looks the area up each time, as a restart builds the board anew and a kept pointer would
		// not outlive it.
		const auto area = [id] { return AreaManager::Instance()->GetArea(id); };
		area()->LockAreaClick();
		game.Run(1);
		EXPECT_FALSE(IsOpen<OfferView>());
		level = 3;
		Restart();
		area()->LockAreaClick();
		game.Run(1);
		ASSERT_TRUE(IsOpen<OfferView>());
		EXPECT_FALSE(area()->IsAreaUnlock());
		StoreService::answer = answer;
		game.Tap("Pack/Buy");
		game.Run(2);
		EXPECT_EQ(area()->IsAreaUnlock(), answer == StoreService::Buy);
		Restart();
		EXPECT_TRUE(area()->IsAreaUnlock());
	}
}

TEST_F(OffersTest, AnOfferThatEndedWhileNobodyPlayedIsOver) {
	Offers().StartOffer(4, Clock::Now() + TimeSpan::FromHours(1), false);
	// The offer had one hour and the player is away for two, so it ends without ever being shown.
	Restart(TimeSpan::FromHours(2));
	EXPECT_TRUE(Offers().IsOfferFinish(4));
	EXPECT_FALSE(IsOpen<OfferView>());
}

// A year ahead and back again: nothing runs for a year, and nothing is over for good.
TEST_F(OffersTest, AClockThatWasAheadDoesNoHarm) {
	const DateTime now = Clock::Now();
	Offers().StartOffer(3, now + TimeSpan::FromDays(4), false);
	Clock::SetNow(now + TimeSpan::FromDays(365));
	game.Run(2);
	EXPECT_TRUE(Offers().IsOfferFinish(3));
	// Started a year ahead, this offer would end 367 days from the true time. Once the clock is
	// back, it may last two days at most, while offer 3 is running again with its old end.
	Offers().StartOffer(8, Clock::Now() + TimeSpan::FromDays(2), false);
	Clock::SetNow(now);
	game.Run(2);
	EXPECT_EQ(Offers().GetEndTime(3), now + TimeSpan::FromDays(4));
	EXPECT_LE(Offers().GetEndTime(8), Clock::Now() + TimeSpan::FromDays(2));
}

TEST_F(OffersTest, AClockThatWasBehindDoesNoHarm) {
	const DateTime now = Clock::Now(), end = now + TimeSpan::FromDays(4);
	Offers().StartOffer(3, end, false);
	Restart(TimeSpan::FromDays(-30));
	// The end moves back with the clock: 30 days back and 4 ahead make 26 days before now.
	EXPECT_LT(Offers().GetEndTime(3), now - TimeSpan::FromDays(25));
	// The absence leads from the wrong time to one day after the true start. The end is then the
	// original one again.
	Restart(now - Clock::Now() + TimeSpan::FromDays(1));
	EXPECT_EQ(Offers().GetEndTime(3), end);
}

TEST_F(OffersTest, SoldOutBundlesComeAgain) {
	Window<ProgressionBundleIAPView>().Show();
	game.Run(1);
	Picture("bundles.png");
	game.Tap("Bundle 0/Buy");
	game.Run(1);
	EXPECT_TRUE(game.Shows("Sold out"));
	DataManager::Gems().SetValue(100);
	for (int taken = 0; taken < 3; ++taken) {
		game.Tap("Bundle 1/Buy");
		game.Run(0.3f);
	}
	// The taps come 0.3 seconds apart, and each of the three costs 15 gems, which leaves 55.
	EXPECT_EQ(DataManager::Gems().Value(), 100 - 3 * 15) << "a quick thumb takes several";
	Restart(TimeSpan::FromDays(7));
	Window<ProgressionBundleIAPView>().Show();
	game.Run(1);
	EXPECT_FALSE(game.Shows("Sold out"));
}

// Who can't pay in one window sees the next, though it may be open behind.
TEST_F(OffersTest, AShortageComesToTheFront) {
	DataManager::Coin().SetValue(20);
	game.Tap("market");
	game.Run(1);
	game.Tap("MarketView/Buy");
	game.Run(1);
	EXPECT_TRUE(game.IsVisible("MarketCoinTab")) << "the market turns to its coins";
	Window<EnergyView>().Show(EnergyView::Shop);
	game.Run(1);
	game.Tap("EnergyView/BuyAdvancePack");
	game.Run(1);
	// A higher sibling index is drawn later, so the market, opened first, has to move in front of
	// the energy window.
	EXPECT_GT(Window<MarketView>().Object().SiblingIndex(), Window<EnergyView>().Object().SiblingIndex());
	game.Tap("MarketView/Close");
	game.Run(1);
	game.Tap("EnergyView/Close");
	game.Run(1);
	EXPECT_TRUE(BaseView::openView.empty());
}

TEST_F(OffersTest, EveryShortageLeadsSomewhere) {
	// More than the player owns, so nothing can be paid and the shop for gems opens instead.
	DataManager::Gems().Add(-10000);
	game.Run(1);
	EXPECT_TRUE(IsOpen<GemsShopView>());
	Picture("gems.png");
	Close<GemsShopView>();
	DataManager::Coin().Add(-100000);
	game.Run(1);
	EXPECT_TRUE(IsOpen<MarketView>());
	Close<MarketView>();
	// Merely asking is enough: a balance that doesn't suffice opens the window.
	DataManager::Energy().IsSufficentValue(100000);
	game.Run(1);
	EXPECT_TRUE(IsOpen<EnergyView>());
	Close<EnergyView>();

	// After the first free spin, offers step in: the first pack, the page of offers, and then the shop again.
	EnergyShopManager::Instance()->ClaimSpinReward(1);
	for (const char* shown : {"Second wind", "Offers", "Big pack"}) {
		DataManager::Energy().IsSufficentValue(100000);
		game.Run(1);
		EXPECT_TRUE(game.Shows(shown)) << shown;
		// Loops over a copy, because hiding a view takes it out of openView.
		for (const Ref<BaseView>& view : std::vector<Ref<BaseView>>(BaseView::openView.begin(), BaseView::openView.end()))
			view->Hide();
		game.Run(1.5f);
	}
	game.Tap("gemsCounter");
	game.Run(1);
	EXPECT_TRUE(IsOpen<GemsShopView>());
}

TEST_F(OffersTest, ThePiggyBankPaysWhatWasBrokenExactlyOnce) {
	level = 6;
	Restart();
	Work(4);
	// 4 units of energy are too few for a gem, and 16 in all make 2. The 500 after that only fill
	// the bank to its limit of 10.
	EXPECT_EQ(Piggy().CurrentGemCount(), 0);
	Work(12);
	EXPECT_EQ(Piggy().CurrentGemCount(), 2);
	Work(500);
	game.Run(1.5f);
	EXPECT_EQ(Piggy().CurrentGemCount(), 10);
	Picture("piggy.png");
	game.Tap("PiggyBankView/Break");
	game.Run(2);
	// Four hits, each given 0.6 seconds, break the bank, and the last second lets the gems arrive.
	const auto breakIt = [&] {
		for (int tap = 0; tap < 4; ++tap) {
			game.Tap("PiggyBankRewardView/Hit");
			game.Run(0.6f);
		}
		game.Run(1);
	};
	int gems = Gems();
	Picture("break.png");
	breakIt();
	EXPECT_EQ(Gems(), gems + 10);

	// The next one is bought at the milestone. Its time is over before it is collected.
	Work(60 * 5);
	// In this bank 300 units of energy make 60 gems. The next 1000 fill it and start its time, and
	// breaking it pays 100.
	EXPECT_EQ(Piggy().CurrentGemCount(), 60);
	Work(1000);
	EXPECT_TRUE(Piggy().GetEndTime().IsSet());
	IAPManager::Instance()->PurchaseProduct(Piggy().ProductId());
	game.Run(2);
	Restart(TimeSpan::FromDays(3));
	// Read again after the restart. The checks below all count from here: 100, 200 and then 400
	// more.
	gems = Gems();
	breakIt();
	EXPECT_EQ(Gems(), gems + 100);
	Restart();
	EXPECT_EQ(Gems(), gems + 100);
	EXPECT_EQ(Piggy().CurrentGemCount(), 0);

	// The game hears of the purchase when the time is long over.
	Work(1000);
	StoreService::answer = StoreService::Interrupt;
	IAPManager::Instance()->PurchaseProduct(Piggy().ProductId());
	game.Run(2);
	// The purchase becomes known only at this start, three days later, and still pays 100.
	Restart(TimeSpan::FromDays(3));
	breakIt();
	EXPECT_EQ(Gems(), gems + 200);

	// Two are paid for before the first is collected.
	Work(1000);
	StoreService::answer = StoreService::Buy;
	for (int i = 0; i < 2; ++i) {
		IAPManager::Instance()->PurchaseProduct(Piggy().ProductId());
		game.Run(2);
	}
	Restart();
	// One round of hits collects both purchases, 200 gems together.
	breakIt();
	EXPECT_EQ(Gems(), gems + 400);

	// Nobody buys this one.
	Work(1000);
	game.Leave(TimeSpan::FromDays(2));
	game.Run(1.5f);
	// A full bank that nobody bought is emptied when its time has run out.
	EXPECT_EQ(Piggy().CurrentGemCount(), 0);
}
