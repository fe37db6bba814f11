// What is sold and given on an island.
#include "IslandGame.h"

#include "board/hud/RewardBubble.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ParkedRewards.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/bundle/ProgressionBundleIAPView.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/EnergyView.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "economy/offers/IAPOfferManager.h"
#include "economy/offers/OfferView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/core/Clock.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/hud/HudButton.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "island/shops/SpecialChestBuyView.h"
#include "production/TimedJob.h"
#include "production/pixies/AdPixies.h"
#include "production/pixies/PixiHelper.h"
#include "services/ads/AdConfigManager.h"
#include "services/store/StoreService.h"
#include "tutorial/TutorialManager.h"

#include <fstream>

// The tests count from the fixed purse set here, such as 500 - 9 - 60 gems, so they can check
// exact sums.
struct IslandShopTest : IslandGame {
	void SetUp() override {
		IslandGame::SetUp();
		Arrive();
		// The lessons are marked as played before the reopening, so the island that the tests use
		// has started with them already behind it.
		TutorialManager::Instance()->MakeTutorialPlayed();
		ReopenIsland();
		DataManager::Coin().SetValue(5000);
		DataManager::Gems().SetValue(500);
	}
	// The answer is static and outlives the fixture. Without this, a test that chose Buy or
	// Interrupt would pass its choice on to the next one.
	~IslandShopTest() override { StoreService::answer = StoreService::Ask; }

	// The tests ask for Instance() again after a reopening instead of using a manager pointer
	// taken before it.
	void ReopenIsland(TimeSpan away = {}, bool killed = false) {
		Reopen(away, killed);
		CloseAll();
	}
	void CloseAll() {
		// A queued view opens only as the game runs, so the loop goes on while one is open or
		// waiting. The limit of 40 rounds keeps a view that returns again and again from hanging
		// the test; reaching it reports no failure.
		for (int i = 0; i < 40 && (!BaseView::openView.empty() || BaseView::IsViewInQueue()); ++i) {
			if (!BaseView::openView.empty())
				BaseView::openView.back()->Hide();
			game.Run(1);
		}
	}
	// The pointer is dereferenced unchecked, so the view must exist on the current board.
	template <class View> static View& Window() { return *GameplayUIManager::GetView<View>(); }
	static const std::vector<RewardBubble*>& Bubbles() { return RewardBubbleHelper::Instance()->Bubbles(); }
	static size_t Pixies() {
		return size_t(std::ranges::count_if(PixiHelper::Instance()->Object().Children(), [](const auto& child) {
			return child->template GetComponent<Pixi>();
		}));
	}

	// What opens for whoever is short of energy.
	std::string AskForEnergy() {
		// With energy at 0, asking for 3 must fail. The asking is also what makes the window come
		// up, one run later.
		Energy().SetValue(0);
		EXPECT_FALSE(GameMode::Current().HasEnergy(3));
		game.Run(1);
		// The offer is looked for first, since it is another view. The shop and the store share
		// EnergyView, and the visible big pack tells them apart. Closing everything afterwards
		// lets the next call start with no window left over.
		std::string shown = Window<OfferView>().IsActive() ? "offer" : !Window<EnergyView>().IsActive() ? "nothing"
						  : game.IsVisible("Big pack") ? "shop" : "store";
		CloseAll();
		return shown;
	}
};

TEST_F(IslandShopTest, WhoRunsShortOfEnergyIsOfferedAnotherThingEachTime) {
	using Shown = std::vector<std::string>;
	// A braced list is evaluated from left to right, so the four calls happen in the order of the
	// expected answers. As function arguments their order would be open.
	EXPECT_EQ((Shown{AskForEnergy(), AskForEnergy(), AskForEnergy(), AskForEnergy()}), (Shown{"offer", "store", "shop", "store"}));
	// The turn belongs to the visit: the fifth request would follow a store, but after reopening
	// the offer leads again.
	ReopenIsland();
	EXPECT_EQ(AskForEnergy(), "offer");

	// Bought, it gives the island's energy, and never comes again.
	const int atHome = DataManager::Energy().Value();
	IAPOfferManager::Instance()->ShowIAPOffer(51);
	game.Run(1);
	// The answer must be chosen before the tap that starts the purchase. AskForEnergy left the
	// island at 0, so 90 or more afterwards comes from the pack, while the energy at home must
	// stay as it was.
	StoreService::answer = StoreService::Buy;
	game.Tap("Pack/Buy");
	game.Run(2);
	EXPECT_GE(Energy().Value(), 90);
	EXPECT_EQ(DataManager::Energy().Value(), atHome);
	ReopenIsland({}, true);
	EXPECT_EQ(AskForEnergy(), "store");
}

// The store answers when the player is on another board.
TEST_F(IslandShopTest, WhatWasPaidGoesToTheBoardWhereItWasBought) {
	// The interrupted purchase is still unfinished when the player leaves, so it is completed on
	// the other board. Waiting for it before TravelTo would test an ordinary purchase instead.
	const auto buy = [this](const char* product, const std::string& destination) {
		StoreService::answer = StoreService::Interrupt;
		IAPManager::Instance()->PurchaseProduct(product);
		game.Run(1);
		TravelTo(destination);
		game.RunUntil([] { return StoreService::Unfinished().empty(); }, 40);
		game.Run(1);
	};
	const auto isIslandEnergy = [](const RewardConfig& reward) { return reward.isCurruncyReward && reward.currencyType == CurrencyType::EventEnergy; };
	const int atHome = DataManager::Energy().Value();
	buy("wendlow.offer.coral", home);
	// A strict upper bound, not equality, leaves room for energy that grows with time, yet fails
	// if the 90 were added at home.
	EXPECT_LT(DataManager::Energy().Value(), atHome + 90);
	for (const RewardBubble* bubble : Bubbles())
		for (const RewardConfig& reward : bubble->pendingRewards)
			EXPECT_TRUE(ParkedRewards::IsHere(reward));
	// The kill comes before the island is visited again, so the parked reward has to be found in
	// what was saved.
	Reopen({}, true);
	TravelTo(coralBay);
	CloseAll();
	ASSERT_FALSE(Bubbles().empty());
	// This refers into the bubble itself, so it is read before the next journey and not after.
	const std::vector<RewardConfig>& arrived = Bubbles().back()->pendingRewards;
	const auto energy = std::ranges::find_if(arrived, isIslandEnergy);
	ASSERT_NE(energy, arrived.end());
	EXPECT_EQ(energy->curruncyValue, 90);
	EXPECT_GT(arrived.size(), 1u);

	// The same in the other direction: 400 bought at home must reach home's energy, though the
	// store answers on the island.
	TravelTo(home);
	const int before = DataManager::Energy().Value();
	buy("wendlow.offer.energy.2", coralBay);
	EXPECT_LT(Energy().Value(), 400);
	EXPECT_GE(DataManager::Energy().Value(), before + 400);
}

TEST_F(IslandShopTest, BundlesWaitAtHome) {
	const size_t before = Bubbles().size(), parked = ParkedRewards::GetAllRewardBySceneName(home).size();
	// The qualified call runs BaseView's own Show, whatever the view declares under that name.
	Window<ProgressionBundleIAPView>().BaseView::Show();
	game.Run(1);
	game.Tap("Bundle 0/Buy");
	game.Run(1);
	// Killed with the window still open.
	Reopen({}, true);
	// The island's bubbles stay as many as before while home's parked list grows, so the bundle
	// was saved for home and not handed out here.
	EXPECT_EQ(Bubbles().size(), before);
	EXPECT_GT(ParkedRewards::GetAllRewardBySceneName(home).size(), parked);
}

TEST_F(IslandShopTest, ThePriceOfEnergyClimbsAndFallsBack) {
	EnergyShopManager* shop = EnergyShopManager::Instance();
	// The price climbs by 350 up to 1050 and stays there. The four packs cost 3150, which the 5000
	// coins cover, and the energy per pack remains 40.
	for (const int price : {350, 700, 1050, 1050}) {
		const int coins = DataManager::Coin().Value(), energy = Energy().Value();
		shop->BuyAdvancePack({});
		EXPECT_EQ(DataManager::Coin().Value(), coins - price);
		EXPECT_EQ(Energy().Value(), energy + 40);
	}
	ReopenIsland(TimeSpan::FromHours(25));
	EXPECT_EQ(EnergyShopManager::Instance()->AdvancePackCoins(), 350);

	// Ads for it are counted apart from those at home.
	AdConfigManager& ads = *AdConfigManager::Instance();
	// If no ad were available at the start, the loop below would use up nothing and the check at
	// home would prove nothing.
	ASSERT_TRUE(ads.IsExtraEnergyAdAvailable());
	while (ads.IsExtraEnergyAdAvailable())
		ads.WatchedAd(AdConfigManager::ExtraEnergy());
	TravelTo(home);
	EXPECT_TRUE(AdConfigManager::Instance()->IsExtraEnergyAdAvailable());
}

TEST_F(IslandShopTest, TheMarketKeepsItsHoursAndPacksAllInOneBubble) {
	const auto open = [this] {
		Window<MarketView>().Show(MarketTabType::Ingredients);
		game.Run(1);
	};
	open();
	EXPECT_FALSE(game.IsVisible("Slot 1")) << "the free chest comes with the second piece of land";
	const size_t before = Bubbles().size();
	for (const char* slot : {"Slot 2/Buy", "Slot 3/Buy", "Slot 4/Buy"}) {
		game.Tap(slot);
		game.Run(0.5f);
	}
	// Three purchases with the window open add one bubble with nine rewards, not three bubbles. It
	// stays hidden until the market closes.
	ASSERT_EQ(Bubbles().size(), before + 1);
	EXPECT_EQ(Bubbles().back()->pendingRewards.size(), 9u);
	EXPECT_FALSE(Bubbles().back()->Object().IsActive());
	CloseAll();
	EXPECT_TRUE(Bubbles().back()->Object().IsActive());

	// The last goods went 100 minutes ago.
	MarketDataConfig saved = FromText<MarketDataConfig>(GameMode::Current().record->GetText("marketData"));
	EXPECT_EQ(saved.sloatSaveData[MarketTabType::Eventitem][2].buyCount, 1);
	// The old end lies 100 minutes back and the next is due in 260: together 360, a six-hour step
	// from the old end. Counting from the reopening would give 360 from now instead. The change is
	// saved before ReopenIsland so that the market loads it.
	saved.endTime = Clock::Now() - TimeSpan::FromMinutes(100);
	GameMode::Current().record->SaveSection("marketData", ToText(saved));
	const DateTime next = Clock::Now() + TimeSpan::FromMinutes(260);
	ReopenIsland();
	EXPECT_NEAR((MarketManager::Instance()->EndTime() - next).TotalSeconds(), 0, 1);
	ActiveEventDataManager::Instance()->AddToUnlockArea(1);
	open();
	EXPECT_TRUE(game.IsVisible("Slot 1/Claim"));
	EXPECT_EQ(MarketManager::Instance()->GetSaveItem(MarketTabType::Eventitem, 2)->buyCount, 0);
}

TEST_F(IslandShopTest, TheMarketGetsItsMarkWhenTheSecondLandOpens) {
	const ExclamationMarkAnimationView& mark = *Hud::Place("market")->GetComponent<HudButton>()->badge;
	EXPECT_FALSE(mark.IsNews());
	Put("Beach Friends 2")->Item()->AddToDiscovery();
	AreaManager::Instance()->GetArea(1)->UnlockArea();
	game.Run(1);
	EXPECT_TRUE(mark.IsNews());
}

TEST_F(IslandShopTest, AFreeChestIsFreeAgainOnlyAfterItsTime) {
	const auto open = [this] {
		Window<SpecialChestBuyView>().BaseView::Show();
		game.Run(1);
	};
	open();
	const size_t before = Bubbles().size();
	game.Tap("Chest 1/Free");
	// Six more taps land where the free button was, at 0.5 to 3.0 after it, and none may spend
	// gems. After a further pause the same button sells.
	for (int i = 0; i < 6; ++i) {
		game.Run(0.5f);
		game.Tap("Chest 1/Buy");
	}
	EXPECT_EQ(DataManager::Gems().Value(), 500) << "the thumb meant the free one";
	game.Run(1);
	for (const char* button : {"Chest 1/Buy", "Chest 3/Buy"}) {
		game.Tap(button);
		game.Run(1);
	}
	EXPECT_EQ(DataManager::Gems().Value(), 500 - 9 - 60);
	ASSERT_EQ(Bubbles().size(), before + 1);
	EXPECT_EQ(Bubbles().back()->pendingRewards.size(), 3u);

	// The waits add up: 0, then 7.9, then 8.1 hours since the free chest, so it returns between
	// the last two. The first round also kills the game, to show that the wait is saved.
	for (const auto& [hours, isFree] : {std::pair(0., false), {7.9, false}, {0.2, true}}) {
		ReopenIsland(TimeSpan::FromHours(hours), hours == 0);
		open();
		EXPECT_EQ(game.IsVisible("Chest 1/Free"), isFree) << hours;
	}
	// Bought in that visit, and there after the kill.
	EXPECT_EQ(Bubbles().back()->pendingRewards.size(), 3u);
	// The last round of the loop left the window open. Ten gems don't cover this chest, so the
	// purse must stay untouched.
	DataManager::Gems().SetValue(10);
	game.Tap("Chest 3/Buy");
	game.Run(1);
	EXPECT_EQ(DataManager::Gems().Value(), 10);
}

TEST_F(IslandShopTest, PixiesComeWithTheSecondPieceOfLand) {
	game.Run(30);
	EXPECT_EQ(Pixies(), 0u);
	const auto friendOfTheLand = *ResourceManager::Instance()->FindItem("Beach Friends 2");
	GameMode::Current().record->discovery.AddToDiscovery(friendOfTheLand.id, friendOfTheLand.level, {});
	AreaManager::Instance()->GetArea(1)->UnlockArea();
	// Pixies may leave again between two looks, so the highest number seen is kept rather than the
	// last.
	size_t most = 0;
	for (int i = 0; i < 30; ++i) {
		game.Run(1);
		CloseAll();
		most = std::max(most, Pixies());
	}
	EXPECT_GE(most, 3u);

	// So many gifts for ads, and no more today.
	int visits = 0;
	const auto watch = [] {
		int watched = 0;
		// The limit of 20 ends the loop even if the gifts don't run out.
		for (; !AdPixies::Instance()->GetAdPixiRewardData().empty() && watched < 20; ++watched) {
			EXPECT_EQ(AdPixies::Instance()->GetAdPixiRewardData().size(), 3u);
			AdPixies::Instance()->WatchedAd({});
		}
		return watched;
	};
	// Three visits have gifts and the fourth has none, so watch() answers 0 there and the count
	// stops at 3.
	for (; watch() > 0; ++visits)
		ReopenIsland();
	EXPECT_EQ(visits, 3);
	ReopenIsland(TimeSpan::FromHours(25));
	EXPECT_GT(watch(), 0);
}

TEST_F(IslandShopTest, AFinishedHutBringsABalloonWithAnother) {
	Clear();
	BaseCell* cell = Put("Beach Huts 1");
	// One that comes ready brings none.
	EXPECT_FALSE(game.Find<ItemBuyBalloon>());
	// The hut that was merely put down brought no balloon. Running its job to the end does, and
	// buying from it makes two huts for 8 gems.
	cell->Item()->GetComponent<TimedJob>()->Start();
	cell->Item()->GetComponent<TimedJob>()->Finish();
	game.Run(1);
	ItemBuyBalloon* balloon = game.Find<ItemBuyBalloon>();
	ASSERT_TRUE(balloon);
	balloon->OnClick();
	game.Run(1);
	game.Tap("SpecialOfferPopUp/Buy");
	game.Run(1);
	EXPECT_EQ(Count("Beach Huts 1"), 2);
	EXPECT_EQ(DataManager::Gems().Value(), 500 - 8);
}

TEST_F(IslandShopTest, WhatIsTakenThereIsCountedOverAllVisits) {
	const auto reports = [](const std::string& what) {
		// The journal is read afresh at each call. The closing quote in the pattern keeps
		// "Market:1" from matching "Market:10".
		std::ostringstream journal;
		journal << std::ifstream(Engine::DataFolder() / "services.log").rdbuf();
		return journal.str().find(fmt::format("\"ActiveEvent_UniqueData:Coral Bay:{}\"", what)) != std::string::npos;
	};
	const auto buy = [this](MarketTabType tab, const char* button) {
		Window<MarketView>().Show(tab);
		game.Run(1);
		game.Tap(button);
		game.Run(0.5f);
		CloseAll();
	};
	buy(MarketTabType::Eventitem, "Slot 2/Buy");
	EXPECT_TRUE(reports("Market:1"));
	// The second purchase falls in a new visit and must be reported as 2, so the count can't start
	// over with the visit.
	ReopenIsland();
	buy(MarketTabType::Eventitem, "Slot 3/Buy");
	EXPECT_TRUE(reports("Market:2"));

	// The small pack may cost as much as the big one.
	DataManager::Coin().SetValue(350);
	EnergyShopManager::Instance()->BuyEnergyPack({});
	EXPECT_FALSE(reports("Energy_350:1"));
	// The purse is filled again so that the big pack can be paid for whatever the small one took.
	// Only the big one may bring this report, even at an equal price.
	DataManager::Coin().SetValue(350);
	EnergyShopManager::Instance()->BuyAdvancePack({});
	EXPECT_TRUE(reports("Energy_350:1"));
}
