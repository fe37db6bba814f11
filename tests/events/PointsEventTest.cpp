/*
 * Plays a points event from the first award to its last payment, with the clock, the store and the
 * remote records under the test's control. Points reach the event directly through Earn, or
 * through a deed that may first lay a pickup on the board. Completed stages pay gems and energy at
 * once, while other rewards wait on the road until they are claimed or the event is closed, and
 * then turn up in the bubbles that Given counts. Tests compare Given before and after a step,
 * often across a restart, to show that nothing is lost or paid twice. Event() finds only what is
 * running; an event that has ended must be asked for by its id, which is written like its first
 * day.
 */
#include "EventBoard.h"

#include "board/Deeds.h"
#include "engine/core/Clock.h"
#include "events/core/BoardPickup.h"
#include "events/core/EventCalendar.h"
#include "events/core/GoldenTicketBuyView.h"
#include "events/core/PasiveEventOneTimeOffer.h"
#include "events/core/StageCompletePopUp.h"
#include "events/points/EventPointObjectHelper.h"
#include "events/points/PasiveEventInfo.h"
#include "events/points/PassiveEventData.h"
#include "events/points/PassiveEventManager.h"
#include "events/points/RushEventPopUp.h"
#include "framework/effects/VFXView.h"

// The game begins on a Monday, and with it a points event that runs until Thursday night.
struct PointsEventTest : EventBoard {
	PointsEventTest()
		: EventBoard(14, AddEvents) {
		Start();
	}
	// Needed after every restart as well as at the beginning: the events only come to life with
	// StartEvents and some game time.
	void Start() {
		// Its window would open over those of the event.
		FirebaseRemoteConfig::Instance()->featureConfig["IsTreasureTrainActive"] = false;
		StartEvents();
		game.Run(1.5f);
	}
	// Takes the place of the base's Restart in these tests, so that they come back with events
	// running. An event pointer from before must be fetched again.
	void Restart(TimeSpan away = {}) {
		EventBoard::Restart(away);
		Start();
	}

	static PassiveEventManager& Events() { return *PassiveEventManager::Instance(); }
	// Null when no points event is running, which includes one that was completed early or
	// switched off. Stage and Earn use it unchecked, so a test needs a running event when it calls
	// them.
	static PassiveEvent* Event() { return Events().GetCurrentRunningPassiveEvent(); }
	// Counts from 0, while GetCurrentIndex counts from 1. Its starPoint is the sum of points from
	// the beginning of the road at which the stage is full, not the size of the stage.
	static const EventRewardConfig& Stage(size_t index) { return Event()->Progress().eventRewardConfigs[index]; }
	void Earn(int points) {
		Event()->AddPoints(points, {});
		game.Run(0.5f);
	}
	static int Gems() { return DataManager::Gems().Value(); }
};

TEST_F(PointsEventTest, AnAwardPaysEveryStageThatItCompletes) {
	ASSERT_TRUE(Event());
	EXPECT_TRUE(game.IsVisible("PassiveEvent 20260504"));
	Deeds::onDeed({Deed::ChestOpened, 12, 0, 1, TestBoard::Cell(0, 0)});
	const int first = Event()->Progress().curruntPoint;
	EXPECT_GT(first, 0);
	EXPECT_TRUE(BaseView::openView.empty());

	// Taken after the deed, so that the differences below hold only what the three stages pay.
	const int gems = Gems(), energy = DataManager::Energy().Value();
	Earn(Stage(2).starPoint - first);
	EXPECT_EQ(Event()->Progress().curruntPoint, Stage(2).starPoint);
	// Exactly full counts as done: three stages are complete and the player stands in the fourth.
	EXPECT_EQ(Event()->Progress().GetCurrentIndex(), 4);
	EXPECT_EQ(Gems() - gems, Stage(0).rewardGemCountCount + Stage(1).rewardGemCountCount + Stage(2).rewardGemCountCount);
	EXPECT_EQ(DataManager::Energy().Value() - energy,
			  Stage(0).rewardEnergyCount + Stage(1).rewardEnergyCount + Stage(2).rewardEnergyCount);
	game.Run(1.5f);
	Picture("stage.png");
	// One award completed three stages, and each gets its own window. Closing one brings up the
	// next, in the order of the road.
	for (const char* stage : {"1/10", "2/10", "3/10"}) {
		EXPECT_TRUE(game.Shows(stage)) << stage;
		CloseLast();
	}
}

TEST_F(PointsEventTest, APressOnARewardGivesAllThatWereReachedOnce) {
	Earn(Stage(1).starPoint);
	CloseAll();
	game.Tap("PassiveEvent 20260504");
	game.Run(3);
	Picture("road.png");
	EXPECT_TRUE(game.IsVisible("Land/Reward/Arrow"));
	const size_t before = Given();
	// Two stages were reached, but one tap claims for both; afterwards nothing is left to claim.
	game.Tap("Land/Reward/Claim");
	game.Run(0.1f);
	const size_t given = Given() - before;
	EXPECT_GT(given, 0u);
	EXPECT_FALSE(Event()->Progress().IsRewardRemainClaim());
	CloseAll();
	Restart();
	// The bubbles survive the restart with the same content, so the claim was saved together with
	// what it gave.
	EXPECT_EQ(Given() - before, given);
	EXPECT_FALSE(Event()->Progress().IsRewardRemainClaim());
	EXPECT_EQ(Event()->Progress().curruntPoint, Stage(1).starPoint);
}

TEST_F(PointsEventTest, WhatWasReachedIsPaidAlsoWeeksAfterTheEnd) {
	Earn(Stage(1).starPoint + 1);
	CloseAll();
	const size_t before = Given();
	// Read now, because Stage needs a running event and there is none after the 60 days.
	const int stageStar = Stage(2).starPoint;
	DataManager::Gems().SetValue(100);
	// The plan keeps an event for 20 days after its end. This one still owes rewards, so it must
	// be there after 60.
	Restart(TimeSpan::FromDays(60));
	PassiveEvent* event = Events().GetEvent(20260504);
	ASSERT_TRUE(event);
	// Nothing opens right at the start; the ended event waits for its call.
	EXPECT_TRUE(BaseView::openView.empty());
	WaitForCall();
	ASSERT_TRUE(IsOpen<RushEventPopUp>());
	EXPECT_TRUE(game.Shows("Event ended"));
	// Closing the road of an ended event doesn't pay yet. First comes the offer to fill the stage
	// that was begun, here the third, which has a single point.
	Window<RushEventPopUp>().Hide();
	game.Run(1);
	ASSERT_TRUE(IsOpen<PasiveEventOneTimeOffer>());
	Picture("offer.png");
	game.Tap("PasiveEventOneTimeOffer/Panel/Buy");
	game.Run(1);
	EXPECT_FALSE(IsOpen<PasiveEventOneTimeOffer>());
	EXPECT_EQ(event->Progress().curruntPoint, stageStar);
	EXPECT_LT(Gems(), 100);

	// Only this second closing pays and marks the event as over. After one more restart the record
	// is gone and the bubbles hold the same as before.
	Close<RushEventPopUp>();
	EXPECT_FALSE(IsOpen<RushEventPopUp>());
	EXPECT_TRUE(event->Progress().isEventOver);
	const size_t after = Given();
	EXPECT_GT(after, before);
	CloseAll();
	Restart();
	EXPECT_EQ(Given(), after);
	EXPECT_FALSE(Events().GetEvent(20260504));
}

TEST_F(PointsEventTest, ACompletedRoadClosesAndEndsTheEvent) {
	// 20 points more than the tenth and last stage needs. The loop then closes one window for each
	// of the ten stages.
	Earn(Stage(9).starPoint + 20);
	for (int i = 0; i < 10; ++i)
		CloseLast();
	// The pass is offered before the road closes for good.
	game.Run(2);
	EXPECT_TRUE(IsOpen<GoldenTicketBuyView>());
	CloseLast();
	Picture("complete.png");
	CloseAll();
	EXPECT_TRUE(BaseView::openView.empty());
	// The dates still run until Thursday, but a completed event no longer counts as running. Its
	// record stays and can be found by id.
	EXPECT_FALSE(Event());
	// The button may be gone or merely hidden; both will do.
	EXPECT_FALSE(game.Find("PassiveEvent 20260504") && game.IsVisible("SafeArea/Right/eventsRow/PassiveEvent 20260504"));
	EXPECT_TRUE(Events().GetEvent(20260504)->Progress().isEventOver);
}

TEST_F(PointsEventTest, EndsBeforeThePlayersEyes) {
	// What hangs below the button belongs to it.
	game.Tap("PassiveEvent 20260504/Time");
	game.Run(2);
	game.Tap("RushEventPopUp/Panel/Show");
	game.Run(1);
	EXPECT_TRUE(IsOpen<PasiveEventInfo>());
	// Two seconds before the end the info window is open and the road is not. Once the end has
	// passed, the info closes by itself and the road comes back with its last button.
	Clock::SetNow(Event()->dates.endDate - TimeSpan::FromSeconds(2));
	game.Run(1);
	EXPECT_FALSE(IsOpen<RushEventPopUp>());
	game.Run(3);
	EXPECT_FALSE(IsOpen<PasiveEventInfo>());
	EXPECT_TRUE(IsOpen<RushEventPopUp>());
	EXPECT_TRUE(game.Shows("Finish"));
	// The clock was wrong, and is set right before anything was paid.
	Clock::SetNow(Event() ? Clock::Now() : DateTime(2026, 5, 5));
	ASSERT_TRUE(Event());
	CloseAll();
	ASSERT_TRUE(Event());
	// The end date itself is already outside the event.
	Clock::SetNow(Event()->dates.endDate);
	game.Run(3);
	EXPECT_TRUE(IsOpen<RushEventPopUp>());
	// The pass of what is over isn't sold.
	const int gems = Gems();
	game.Tap("RushEventPopUp/Panel/Pass");
	game.Run(1);
	EXPECT_FALSE(IsOpen<GoldenTicketBuyView>());
	EXPECT_EQ(Gems(), gems);
}

TEST_F(PointsEventTest, WhoDeclinesTheLastOfferIsPaidAndLeftAlone) {
	Earn(Stage(0).starPoint);
	CloseAll();
	const size_t before = Given();
	// Taken while the event still runs, since Event() won't find it after the end. There is no
	// restart in this test, so the pointer can be used to the last line.
	PassiveEvent* event = Event();
	Clock::SetNow(event->dates.endDate);
	game.Run(3);
	ASSERT_TRUE(IsOpen<RushEventPopUp>());
	CloseLast();
	ASSERT_TRUE(IsOpen<PasiveEventOneTimeOffer>());
	// Closing the offer means no. The road then closes without another press and pays what was
	// reached.
	CloseLast();
	game.Run(1);
	EXPECT_FALSE(IsOpen<RushEventPopUp>());
	EXPECT_TRUE(event->Progress().isEventOver);
	EXPECT_GT(Given(), before);
}

// It is put right before anything was paid.
TEST_F(PointsEventTest, AClockThatWasAheadForAMomentEndsNothing) {
	Earn(Stage(0).starPoint);
	CloseAll();
	// Leaves 3 points lying on the board. The pickup must vanish while the event seems to be over,
	// and be back once the clock is right.
	EventPointObjectHelper::Instance()->AddNewEventObject(Event()->dates.eventID, 3, {});
	const int points = Event()->Progress().curruntPoint;
	const DateTime now = Clock::Now();
	// No waiting for the call after this restart: that would open the road and could pay the
	// event, and the test is about the time before.
	Restart(TimeSpan::FromDays(90));
	EXPECT_FALSE(game.Find<BoardPickup>());
	Clock::SetNow(now);
	game.Run(3);
	ASSERT_TRUE(Event());
	EXPECT_EQ(Event()->Progress().curruntPoint, points);
	ASSERT_TRUE(game.Find<BoardPickup>());
	game.Tap("PassiveEvent 20260504");
	game.Run(2);
	EXPECT_FALSE(game.Shows("Event ended"));
	CloseAll();
	Earn(1);
	EXPECT_EQ(Event()->Progress().curruntPoint, points + 1);
}

TEST_F(PointsEventTest, WhatAWrongClockEndedComesBackAndNothingIsPaidTwice) {
	Earn(Stage(1).starPoint);
	CloseAll();
	const int points = Event()->Progress().curruntPoint;
	const DateTime now = Clock::Now();
	// 10 days lie within the 20 for which the plan keeps an event, 90 far beyond. The second round
	// starts from an event that the first has already paid, so it would notice a second payment.
	for (const int days : {10, 90}) {
		Restart(TimeSpan::FromDays(days));
		WaitForCall();
		CloseAll();
		// Long enough for the record to be cleared away.
		game.Run(11);
		const size_t given = Given();
		// The clock is put right while the game is open, or before the next start.
		if (days == 10) {
			Clock::SetNow(now);
			game.Run(12);
		} else {
			// The difference is negative, so this restart takes the clock back to where it was.
			Restart(now - Clock::Now());
		}
		CloseAll();
		ASSERT_TRUE(Event()) << days;
		EXPECT_EQ(Event()->Progress().curruntPoint, points);
		// Points and claims both come back. Points alone would make the two stages claimable a
		// second time.
		EXPECT_FALSE(Event()->HasReward());
		EXPECT_EQ(Given(), given);
	}
	// The third stage was never claimed, so the event that came back must still give something for
	// it.
	Earn(Stage(2).starPoint - points);
	EXPECT_TRUE(Event()->HasReward());
}

TEST_F(PointsEventTest, WhatTheLiveTeamTakesAwayRestsUntilItsEndAndIsPaidThen) {
	Earn(Stage(0).starPoint);
	CloseAll();
	const size_t before = Given();
	auto& records = FirebaseRemoteConfig::Instance()->defaultRemoteData;
	// Doubled braces are how fmt writes a single one. The record switches off the kind of the
	// running event by its name.
	records["PassiveEventManageConfig"] = fmt::format(R"({{"isActiveEvent": {{"{}": false}}}})", Event()->dates.kind);
	// The records are not looked at in every frame, so the game needs this time to notice a
	// change.
	game.Run(11);
	EXPECT_FALSE(Event());
	EXPECT_FALSE(game.Find("PassiveEvent 20260504"));
	records.erase("PassiveEventManageConfig");
	game.Run(11);
	ASSERT_TRUE(Event());
	EXPECT_EQ(Event()->Progress().curruntPoint, Stage(0).starPoint);
	// Switched off again, and this time the end passes meanwhile. The reward for the first stage
	// must be paid all the same.
	records["PassiveEventManageConfig"] = fmt::format(R"({{"isActiveEvent": {{"{}": false}}}})", Event()->dates.kind);
	Clock::SetNow(Event()->dates.endDate + TimeSpan::FromHours(1));
	game.Run(11);
	WaitForCall();
	CloseAll();
	EXPECT_GT(Given(), before);
}

TEST_F(PointsEventTest, ItsRoadOpensAgainThoughItIsJustClosing) {
	Event()->OpenRoad();
	game.Run(2);
	Window<RushEventPopUp>().Hide();
	// The window is still closing when the road is asked for twice. One must be open afterwards
	// and not two, which is why a single CloseLast has to leave nothing.
	Event()->OpenRoad();
	Event()->OpenRoad();
	game.Run(2);
	EXPECT_TRUE(IsOpen<RushEventPopUp>());
	CloseLast();
	EXPECT_TRUE(BaseView::openView.empty());
}

TEST_F(PointsEventTest, TheLiveTeamMaySwitchKindsOffAndPlanItself) {
	auto& records = FirebaseRemoteConfig::Instance()->defaultRemoteData;
	// Asks anew at each call, so that it sees the records as they are at that moment.
	const auto scheduled = [] { return EventCalendar::Scheduled("points", "PassiveEventManageConfig", "PassiveEvent"); };
	EXPECT_EQ(std::ranges::count(scheduled(), "OpenChest", &EventDates::kind), 1);
	// A kind can be switched off by name or by number; both spellings must remove OpenChest.
	for (const char* name : {"OpenChest", "1"}) {
		records["PassiveEventManageConfig"] = fmt::format(R"({{"isActiveEvent": {{"{}": false}}}})", name);
		EXPECT_EQ(std::ranges::count(scheduled(), "OpenChest", &EventDates::kind), 0) << name;
	}
	records["PassiveEventManageConfig"] = R"({"isRemoteCalendarActive": true})";
	records["PassiveEvent"] = R"({"passiveEventRemoteData": {"2": {"eventID": 77, "startDate": "2026-05-04T00:00:00",
		"endDate": "2026-05-06T00:00:00", "dataEraseDate": "2026-05-09T00:00:00"}}})";
	// With the remote calendar on, the planned weeks no longer count and only the remote event is
	// left. Its key "2" is the number of the kind UseBuilder.
	ASSERT_EQ(scheduled().size(), 1u);
	EXPECT_EQ(scheduled()[0].kind, "UseBuilder");
	EXPECT_TRUE(scheduled()[0].IsRunning());
}

TEST_F(PointsEventTest, APassThatIsPaidLateStillOpensItsRewards) {
	Earn(Stage(0).starPoint);
	CloseAll();
	// The purchase is begun but gets no answer, so the pass stays closed for now. The answer is
	// static and is set back to Buy below.
	StoreService::answer = StoreService::Interrupt;
	game.Tap("PassiveEvent 20260504");
	game.Run(2);
	game.Tap("RushEventPopUp/Panel/Pass");
	game.Run(1);
	Picture("pass.png");
	game.Tap("GoldenTicketBuyView/Panel/Buy");
	game.Run(1);
	EXPECT_FALSE(Event()->Progress().isTicketBuy);
	// The player takes everything, and the event ends, before the store answers.
	Event()->GiveRemainRewards({});
	const size_t before = Given();
	StoreService::answer = StoreService::Buy;
	// Five days after Monday is Saturday, so the event has ended when the store delivers. The pass
	// must go to that event and open the reward of its first stage.
	Restart(TimeSpan::FromDays(5));
	const PassiveEvent* event = Events().GetEvent(20260504);
	EXPECT_TRUE(event->Progress().isTicketBuy);
	WaitForCall();
	Picture("late.png");
	CloseAll();
	EXPECT_TRUE(event->Progress().isEventOver);
	EXPECT_GT(Given(), before);
}

TEST_F(PointsEventTest, APassThatNobodyHasAnyUseForIsGivenInGems) {
	// A week later the next event runs while the first is still on record, over and without
	// points. There are now two events that a purchase could be meant for.
	Restart(TimeSpan::FromDays(7));
	CloseAll();
	ASSERT_TRUE(Event() && Events().GetEvent(20260504));
	const auto buy = [this] {
		const int before = Gems();
		IAPManager::Instance()->PurchaseProduct(Event()->content.iapIdForTicketBuy);
		game.Run(2);
		CloseAll();
		return Gems() - before;
	};
	// The first purchase opens the pass of the running event and gives no gems. The second finds
	// that pass open already and is paid out at the event's gem price.
	EXPECT_EQ(buy(), 0);
	EXPECT_TRUE(Event()->Progress().isTicketBuy);
	EXPECT_EQ(buy(), Event()->content.GemBuyPrice) << "Not lost on an event that is over, and in which nothing was reached.";
}

TEST_F(PointsEventTest, PointsOnTheBoardStayWhereTheyWerePutUntilTheyAreTapped) {
	Restart(TimeSpan::FromDays(7));
	CloseAll();
	ASSERT_TRUE(Event());
	ASSERT_EQ(Event()->dates.kind, "UseBuilder");
	// A finished building lays its points on the board as a pickup, so the event stays at 0 until
	// the tap.
	Deeds::onDeed({Deed::BuildingFinished, 70, 1, 1, TestBoard::Cell(0, 0)});
	game.Run(1);
	// Looks the pickup up afresh each time, because a restart builds the board anew and a kept
	// pointer would be stale.
	const auto pickup = [&] { return game.Find<BoardPickup>(); };
	ASSERT_TRUE(pickup());
	EXPECT_EQ(Event()->Progress().curruntPoint, 0);
	pickup()->SyncPosition({2, 0, -1});
	// Letting go is what ends the move; the place must then be found again after the restart.
	pickup()->OnPointerUp();
	Restart();
	ASSERT_TRUE(pickup());
	EXPECT_EQ(pickup()->Object().position.x, 2);
	pickup()->OnClick();
	// No game time passes between the two clicks, so the second meets a pickup that is already
	// taken. After the restart it must not lie there again, and the points must be unchanged.
	pickup()->OnClick();
	game.Run(1);
	const int points = Event()->Progress().curruntPoint;
	EXPECT_GT(points, 0);
	EXPECT_FALSE(pickup());
	CloseAll();
	Restart();
	EXPECT_FALSE(pickup());
	EXPECT_EQ(Event()->Progress().curruntPoint, points);
}

TEST(PointsEventContent, HasNoMistakes) {
	TestBoard board{"..."};
	EXPECT_FALSE(PassiveEventData::All().empty());
	// The list covers other content too, so only entries whose text starts with the events folder
	// count here.
	for (const std::string& mistake : ContentFile::Mistakes())
		EXPECT_FALSE(mistake.starts_with("events/")) << mistake;
}
