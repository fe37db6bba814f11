/*
 * Checks the timed boosts: the arithmetic of a bought time, the weekly plan, the sale for gems,
 * and what a boost changes in play. The arithmetic is tested on bare data; the rest runs on a shop
 * board to which AddBoosts adds the managers. Those tests share one pattern: move the clock, run
 * the game so that the managers see the new time, then look at Boosts, the buttons or the player's
 * purse. The clock, the purse and the list of running boosts are reached through statics, so a
 * test sets the values that it relies on.
 */
#include "../economy/ShopBoard.h"

#include "economy/market/MarketView.h"
#include "engine/core/Clock.h"
#include "events/EventsScene.h"
#include "events/boosts/BoosterEventInfoPopup.h"
#include "events/boosts/BoosterEventManager.h"
#include "events/boosts/BoosterEventShopManager.h"
#include "events/boosts/BoosterPixies.h"
#include "events/boosts/HarvestBoostReward.h"
#include "production/builders/SkipPrice.h"

static DateTime At(const char* time) {
	return DateTime::Parse(time);
}

// 2026-05-09 is a Saturday.
TEST(BoosterEventData, BoughtTimeIsNotUsedUpOnItsOwnDays) {
	// Days count from Sunday as 0, so this boost has Saturday and Sunday for itself. Bought on
	// Friday at 20:00 for a day, it uses up 4 hours until midnight, rests over the weekend, and
	// spends the other 20 on Monday.
	BoosterEventData weekend;
	weekend.daysOfWeek = {6, 0};
	const DateTime friday = At("2026-05-08T20:00:00"), end = weekend.EndOfBought(friday, TimeSpan::FromDays(1));
	EXPECT_EQ(end, At("2026-05-11T20:00:00"));
	struct Case {
		const char *now, *bought, *end;
	};
	// The rows try the borders. On Sunday without a purchase the end is Monday 00:00, and that
	// moment is already outside. A bought end holds through the weekend and still at 19:59, but at
	// 20:00 sharp it counts no longer.
	for (const Case& c : std::vector<Case>{{"2026-05-10T10:00:00", "", "2026-05-11T00:00:00"},
										   {"2026-05-11T00:00:00", "", ""},
										   {"2026-05-08T23:59:59", "", ""},
										   {"2026-05-08T20:00:01", "2026-05-11T20:00:00", "2026-05-11T20:00:00"},
										   {"2026-05-10T23:00:00", "2026-05-11T20:00:00", "2026-05-11T20:00:00"},
										   {"2026-05-11T19:59:00", "2026-05-11T20:00:00", "2026-05-11T20:00:00"},
										   {"2026-05-11T20:00:00", "2026-05-11T20:00:00", ""}})
		EXPECT_EQ(weekend.EndAt(At(c.now), At(c.bought)), At(c.end)) << c.now;
	EXPECT_EQ(weekend.EndOfBought(At("2026-05-12T08:00:00"), TimeSpan::FromHours(2)), At("2026-05-12T10:00:00"));
	// Bought in the middle of its own Sunday, the time starts to count on Monday the 11th. Five
	// days last until Saturday the 16th, two are skipped, and the sixth ends on the 19th at 00:00.
	EXPECT_EQ(weekend.EndOfBought(At("2026-05-10T12:00:00"), TimeSpan::FromDays(6)), At("2026-05-19T00:00:00"));
	EXPECT_EQ(BoosterEventData().EndOfBought(friday, TimeSpan::FromDays(1)), friday + TimeSpan::FromDays(1));
}

static void AddBoosts(SceneObject& scene) {
	RegisterEventKinds();
	AddEvents(scene);
	scene.AddComponent<BoosterEventShopManager>();
	scene.AddComponent<BoosterEventManager>();
}

// The game begins on a Monday, which brings pixies with ingredients.
struct BoostTest : ShopBoard {
	BoostTest() : ShopBoard(14, AddBoosts) {
		Clock::SetNow(At("2026-05-04T09:00:00"));
		game.Run(1.5f);
	}

	static BoosterEventManager& Boosters() { return *BoosterEventManager::Instance(); }
	// Boosts start and stop while the game runs, so moving the clock alone would leave the old
	// ones in place.
	void GoTo(const char* time) {
		Clock::SetNow(At(time));
		game.Run(1.5f);
	}
	void OpenShop() {
		Window<MarketView>().Show(MarketTabType::BoosterShop);
		game.Run(1.5f);
	}
};

// The times go through the week in order and touch both ends of a day, Tuesday 00:00 and Wednesday
// 23:59. A size of 1 also proves that the boost of the day before has stopped.
TEST_F(BoostTest, EachHasItsDayAndAButton) {
	for (const auto& [time, id] :
		 std::vector<std::pair<const char*, Boosts::Id>>{{"2026-05-04T10:00:00", Boosts::IngredientPixies},
														 {"2026-05-05T00:00:00", Boosts::HarvestBoost},
														 {"2026-05-06T23:59:00", Boosts::FastOrder},
														 {"2026-05-07T12:00:00", Boosts::GoldenTimer},
														 {"2026-05-08T12:00:00", Boosts::Pixies},
														 {"2026-05-09T12:00:00", Boosts::FastBuild},
														 {"2026-05-10T12:00:00", Boosts::EnegryDiscount}}) {
		GoTo(time);
		EXPECT_EQ(Boosts::running.size(), 1u) << time;
		EXPECT_TRUE(Boosts::IsRunning(id)) << time;
		EXPECT_TRUE(game.IsVisible(fmt::format("boost {}", int(id)))) << time;
		// The neighbour's button must be hidden; the remainder leads from id 6 back to 0.
		EXPECT_FALSE(game.IsVisible(fmt::format("boost {}", (int(id) + 1) % 7))) << time;
	}
	EXPECT_EQ(Boosts::EnergyPrice(7), 6);
	// It is still Sunday here, so only the level can be what stops the boost.
	DataManager::Level().SetValue(0);
	game.Run(1.5f);
	EXPECT_TRUE(Boosts::running.empty());
}

TEST_F(BoostTest, IsExplainedOnceWhenItsEffectIsMet) {
	GoTo("2026-05-10T12:00:00");
	DataManager::Energy().Add(-5);
	game.Run(1);
	EXPECT_TRUE(IsOpen<BoosterEventInfoPopup>());
	Picture("boost.png");
	Close<BoosterEventInfoPopup>();
	DataManager::Energy().Add(-5);
	game.Run(1);
	EXPECT_FALSE(IsOpen<BoosterEventInfoPopup>());
}

TEST_F(BoostTest, IsBoughtForAWhile) {
	DataManager::Gems().SetValue(100);
	EXPECT_FALSE(BoosterEventShopManager::Instance()->IsBoostsTabOpened());
	OpenShop();
	EXPECT_TRUE(BoosterEventShopManager::Instance()->IsBoostsTabOpened());
	Picture("boost-shop.png");
	// The test taps FastBuild but takes price and duration from the first offer, so FastBuild has
	// to stay first in the shop's list.
	const BoosterEventShopConfig& offer = BoosterEventShopManager::Instance()->GetBoosterShopConfig().front();
	game.Tap("FastBuild/Buy");
	game.Run(1);
	game.Tap("BlueButton");
	game.Run(0.2f);
	EXPECT_EQ(DataManager::Gems().Value(), 100 - offer.gemPurchase);
	EXPECT_TRUE(Boosts::IsRunning(Boosts::FastBuild));
	const DateTime end = Boosters().GetEventEndTime(Boosts::FastBuild);
	// The game has run on since the purchase, hence the 3 seconds. After the restart the end is
	// compared exactly, because it is a fixed moment and an hour away doesn't move it.
	EXPECT_NEAR((end - Clock::Now()).TotalSeconds(), offer.timeInSeconds, 3);
	Restart(TimeSpan::FromHours(1));
	game.Run(1.5f);
	EXPECT_EQ(Boosters().GetEventEndTime(Boosts::FastBuild), end);
	Clock::SetNow(end);
	game.Run(1.5f);
	EXPECT_FALSE(Boosts::IsRunning(Boosts::FastBuild));
}

// With 100 gems, as in the purchase above, the price is no obstacle. The refusal comes before the
// question whether to buy, so no MessageView opens.
TEST_F(BoostTest, IsNotSoldBelowItsLevel) {
	DataManager::Gems().SetValue(100);
	DataManager::Level().SetValue(3);
	OpenShop();
	game.Tap("FastBuild/Buy");
	game.Run(1);
	EXPECT_FALSE(IsOpen<MessageView>());
	EXPECT_TRUE(game.Shows("You'll get this at a higher level"));
	EXPECT_EQ(DataManager::Gems().Value(), 100);
}

// The count is fixed at 1, so a reward adds one key or none. On Monday 200 tries find nothing,
// which also leaves the sum at 0 for Tuesday. There 100 are expected with a deviation of about 7,
// so a margin of 35 hardly ever fails by chance.
TEST_F(BoostTest, AboutHalfOfTheFieldsHideAKey) {
	const HarvestBoostReward keys(
			Json::parse(R"({"rule": "HarvestBoostReward", "count": [1, 1], "items": [{"item": "Keys 0"}]})"));
	int found = 0;
	for (int i = 0; i < 200; ++i)
		found += int(keys.GetReward().size());
	EXPECT_EQ(found, 0);
	GoTo("2026-05-05T12:00:00");
	for (int i = 0; i < 200; ++i)
		found += int(keys.GetReward().size());
	EXPECT_NEAR(found, 100, 35);
}

TEST_F(BoostTest, PixiesBringEnergyAndIngredients) {
	SceneObject& scene = AreaManager::Instance()->Object();
	GoTo("2026-05-08T12:00:00");
	const int energy = DataManager::Energy().Value();
	// The spark is made by hand and clicked directly, so the test needn't wait for one to turn up.
	auto* spark = scene.AddChild("Energy")->AddComponent<BoosterEventEnergyPixi>();
	spark->OnClick();
	EXPECT_EQ(DataManager::Energy().Value(), energy + 2);
}
