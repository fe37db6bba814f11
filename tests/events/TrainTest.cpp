/*
 * Plays the treasure train on a headless board: it comes by itself, hands out its wagons in order,
 * honours purchases and leaves with its event. The fixture starts the events and runs one second,
 * and does so again after each restart, so a test can claim or jump by days at once.
 */
#include "EventBoard.h"

#include "engine/core/Clock.h"
#include "events/points/PassiveEventManager.h"
#include "events/train/TreasureTrainManager.h"
#include "events/train/TreasureTrainView.h"
#include "services/ads/AdManager.h"

// The game begins on a Monday, and with it a points event that runs until Thursday night.
struct TrainTest : EventBoard {
	TrainTest() : EventBoard(14, AddEvents) { Start(); }
	void Start() {
		StartEvents();
		game.Run(1);
	}
	void Restart(TimeSpan away = {}) {
		EventBoard::Restart(away);
		Start();
	}
	static TreasureTrainManager& Train() { return *TreasureTrainManager::Instance(); }
};

TEST_F(TrainTest, PaysAWagonOnceAndThenTheNext) {
	EXPECT_FALSE(IsOpen<TreasureTrainView>());
	game.Run(95);
	ASSERT_TRUE(IsOpen<TreasureTrainView>()) << "Once, by itself.";
	Picture("train.png");
	const int coins = DataManager::Coin().Value(), energy = DataManager::Energy().Value();
	game.Tap("Open 1");
	game.Run(0.5f);
	EXPECT_TRUE(game.Shows("Claim previous reward to unlock"));
	Train().Claim(0);
	// The second claim of the same wagon must change nothing: coins rise by 50 and energy by 10
	// just once, and the index goes from 0 to 1, not to 2.
	Train().Claim(0);
	game.Run(2);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 50);
	EXPECT_EQ(DataManager::Energy().Value(), energy + 10);
	EXPECT_EQ(Train().GetCurrentBoxIndex(), 1);
	EXPECT_EQ(Given(), 0u);
	Picture("train-next.png");
	// A copy, since a reference into the record might not outlive the restart below.
	const std::vector<RewardConfig> shown = Train().Record().data.Get(4)->rewards;
	Restart(TimeSpan::FromHours(1));
	EXPECT_EQ(Train().GetCurrentBoxIndex(), 1);
	EXPECT_EQ(ToText(Train().Record().data.Get(4)->rewards), ToText(shown)) << "What was shown is what is in it.";
}

TEST_F(TrainTest, ArrivesThoughTheTrackIsTapped) {
	game.RunUntil(IsOpen<TreasureTrainView>, 100);
	for (int tap = 0; tap < 10; ++tap) {
		game.Run(0.2f);
		game.Tap(Window<TreasureTrainView>().Middle());
	}
	game.Run(3);
	EXPECT_TRUE(game.IsVisible("Wagon 0"));
}

TEST_F(TrainTest, GivesWhatWasPaidForAlsoAfterItHasLeft) {
	const int gems = DataManager::Gems().Value();
	for (int i = 0; i < 2; ++i) {
		IAPManager::Instance()->PurchaseProduct("wendlow.train.1");
		game.Run(3);
	}
	EXPECT_EQ(DataManager::Gems().Value(), gems + 120);
	EXPECT_TRUE(Train().IsCurrentTrainSlotUse(7));
}

TEST_F(TrainTest, ComesAnewWithEachEvent) {
	Train().Claim(0);
	const int event = Train().Record().eventId;
	Restart(TimeSpan::FromDays(7));
	EXPECT_NE(Train().Record().eventId, event);
	EXPECT_EQ(Train().GetCurrentBoxIndex(), 0);
	EXPECT_FALSE(Train().IsCurrentTrainSlotUse(0));
	// The clock was ahead.
	Restart(TimeSpan::FromDays(-7));
	// Going back finds the first event's claim again, and going forward the second event is still
	// unclaimed: claims belong to one event and don't overwrite another's.
	EXPECT_EQ(Train().Record().eventId, event);
	EXPECT_TRUE(Train().IsCurrentTrainSlotUse(0));
	Restart(TimeSpan::FromDays(7));
	EXPECT_FALSE(Train().IsCurrentTrainSlotUse(0));
	// Seven and four days after the first Monday it is Friday, so the event is over and a claim is
	// answered with a message.
	Restart(TimeSpan::FromDays(4));
	EXPECT_FALSE(game.IsVisible("train"));
	Train().Claim(0);
	game.Run(0.5f);
	EXPECT_TRUE(game.Shows("The train has left"));
}

TEST_F(TrainTest, StaysWhenAnEarlierEventIsSettled) {
	Restart(TimeSpan::FromDays(7));
	PassiveEvent* running = PassiveEventManager::Instance()->GetCurrentRunningPassiveEvent();
	ASSERT_TRUE(running);
	PassiveEvent* earlier = PassiveEventManager::Instance()->GetEvent(20260504);
	ASSERT_TRUE(earlier);
	earlier->OpenRoad();
	CloseAll();
	// The earlier event has to be over before the train is looked at, or the test would prove
	// nothing about settling it.
	ASSERT_TRUE(earlier->Progress().isEventOver);
	EXPECT_TRUE(game.IsVisible("train"));
	Train().Claim(0);
	EXPECT_TRUE(Train().IsCurrentTrainSlotUse(0));
}
