/*
 * Follows castle parts from being placed to being ready, with the builders, boosts and hammers
 * that bear on it. A part that needs time is built through its popup, which books a builder and
 * saves an end time, so restarts with a later clock can stand for waiting. Without bought ones
 * there are two builders, and the expected numbers of free ones start from that.
 */
#include "JobTest.h"

#include "board/Deeds.h"
#include "board/items/BaseItemPopup.h"
#include "production/builders/ExtraWorkerDataConfig.h"
#include "production/builders/InstantWorker.h"
#include "production/timers/TimerItem.h"

// Five minutes for the towers of the manor, forty for those of the keep.
struct TimerItemTest : JobTest {
	// Gives null when another kind of item lies there, while AddPart trusts the name it is given.
	static TimerItem* Part(int column, int row = 0) { return dynamic_cast<TimerItem*>(Item(column, row)); }
	static TimerItem* AddPart(int column, int row, const char* name) { return static_cast<TimerItem*>(Add(column, row, name)); }
	void Build(int column, int row = 0) {
		// A popup still open from an earlier item would get in the way of the tap and of finding
		// the right "Build", so it is closed first and given time to go.
		BaseItemPopup::HideItemLastView();
		board->game->Run(0.5f);
		Tap(column, row);
		board->game->Tap("Build");
		board->game->Run(0.3f);
	}
	static bool IsBuilding(int column, int row = 0) { return Item(column, row)->GetSaveData().contains("EndTime"); }
};

TEST_F(TimerItemTest, SmallPartsAreReadyAtOnceOthersNeedABuilder) {
	Start({"......", "......", "......"});
	EXPECT_TRUE(AddPart(0, 0, "Manor Parts 0")->IsItemReady());
	TimerItem* tower = AddPart(3, 2, "Manor Parts 4");
	EXPECT_FALSE(tower->IsItemReady());
	EXPECT_FALSE(tower->IsReadyToPutInCastle());
	Build(3, 2);
	EXPECT_TRUE(IsBuilding(3, 2));
	EXPECT_EQ(FreeBuilders(), 1);
	// 240 seconds with the game closed and 62 with it open make 302, just over the tower's 300.
	// The time away must count and the builder stay booked meanwhile.
	board->Restart(TimeSpan::FromSeconds(240));
	EXPECT_TRUE(IsBuilding(3, 2));
	EXPECT_EQ(FreeBuilders(), 1);
	board->game->Run(62);
	EXPECT_TRUE(Part(3, 2)->IsItemReady());
	EXPECT_TRUE(Part(3, 2)->IsReadyToPutInCastle());
	EXPECT_EQ(FreeBuilders(), 2);
	board->Restart();
	EXPECT_TRUE(Part(3, 2)->IsItemReady());
}

// A second press on a popup that closes neither starts the job anew nor books another builder.
TEST_F(TimerItemTest, PressingTwiceBuildsOnce) {
	Start({"......", "......", "......"});
	AddPart(3, 2, "Manor Parts 4");
	BaseItemPopup::HideItemLastView();
	board->game->Run(0.5f);
	Tap(3, 2);
	const Vec2 build = Canvas::Place(*board->game->Find("Build")).Center();
	// No time runs between the presses, so they meet the popup while it is still closing.
	for (int press = 0; press < 3; ++press)
		board->game->Tap(build);
	board->game->Run(0.5f);
	EXPECT_TRUE(IsBuilding(3, 2));
	EXPECT_EQ(FreeBuilders(), 1);
	// The callback would start the work. It must not be called for an item that already has its
	// builder.
	WorkerHelper::Instance()->UseWorker(*Part(3, 2), [] { ADD_FAILURE() << "somebody works there already"; });
	EXPECT_EQ(FreeBuilders(), 1);
}

TEST_F(TimerItemTest, TheThirdWaitsUntilABuilderIsFree) {
	Start({"......", "......", "......"});
	for (int column : {0, 2, 4})
		AddPart(column, 1, "Manor Parts 4");
	// The first two take both builders. For the third the game shows who is at work and points to
	// one of them.
	for (int column : {0, 2, 4})
		Build(column, 1);
	// Who is busy, and the way there.
	EXPECT_TRUE(board->game->Shows("All gnomes are at work"));
	EXPECT_TRUE(board->game->Shows("Manor Tower"));
	EXPECT_TRUE(board->game->IsVisible("Pointer"));
	EXPECT_FALSE(IsBuilding(4, 1));
	Tap(0, 1);
	board->game->Run(0.7f);
	board->game->Tap("CompleteActionPopup/Stop");
	board->game->Run(1);
	EXPECT_FALSE(IsBuilding(0, 1));
	// The refused part was not put in a queue: after one job has been stopped, it has to be begun
	// again by hand.
	Build(4, 1);
	EXPECT_TRUE(IsBuilding(4, 1));
}

TEST_F(TimerItemTest, AHammerTakesTimeOffAJob) {
	Start({"......", "......", "......"});
	TimerItem* tower = AddPart(1, 1, "Manor Parts 4");
	auto* hammer = static_cast<InstantWorker*>(Add(5, 2, "Instant Builders 0"));
	tower->UseBooster(hammer);
	EXPECT_TRUE(tower->IsItemReady());
	// The tower needs 300 seconds and the hammer keeps 1500, so it had 1800. What is left must
	// survive the restart, after which the pointer is fetched again.
	EXPECT_EQ(hammer->RemainTime(), 1500);
	board->Restart();
	hammer = static_cast<InstantWorker*>(Item(5, 2));
	EXPECT_EQ(hammer->RemainTime(), 1500);

	// Forty minutes: the hammer is used up, leaves its rewards, and the rest goes on without a builder.
	TimerItem* other = AddPart(3, 1, "Keep Parts 4");
	const int items = Items();
	// 2400 - 1500 leaves 900 seconds, which the 901 below cover.
	other->UseBooster(hammer);
	EXPECT_FALSE(other->IsItemReady());
	EXPECT_TRUE(IsBuilding(3, 1));
	EXPECT_EQ(FreeBuilders(), 2);
	EXPECT_FALSE(dynamic_cast<InstantWorker*>(Item(5, 2)));
	// The hammer itself was counted in the earlier number and is gone, so one more item means at
	// least two new ones.
	EXPECT_GE(Items(), items + 1);
	board->Restart(TimeSpan::FromSeconds(901));
	EXPECT_TRUE(Part(3, 1)->IsItemReady());
}

TEST_F(TimerItemTest, TheFastBuildBoostHoldsForWhatBeginsNow) {
	Boosts::running[Boosts::FastBuild] = 50;
	Start({"...", "..."});
	AddPart(1, 0, "Manor Parts 4");
	Build(1);
	// Half of 300 seconds is 150, and one more lets the job end.
	board->game->Run(151);
	EXPECT_TRUE(Part(1)->IsItemReady());
}

TEST_F(TimerItemTest, BoughtBuildersStayForTheirDays) {
	Start({"..."});
	// Two more builders for three days, so four in all. They are there after two days and gone
	// after four.
	WorkerHelper::ExtraWorkerBuySuccess({"some id", 3, 2});
	EXPECT_EQ(FreeBuilders(), 4);
	board->Restart(TimeSpan::FromDays(2));
	EXPECT_EQ(FreeBuilders(), 4);
	board->Restart(TimeSpan::FromDays(2));
	EXPECT_EQ(FreeBuilders(), 2);
	EXPECT_FALSE(WorkerHelper::Instance()->IsExtraWorkerBuy());
	// The clock was ahead.
	Clock::SetNow(Clock::Now() - TimeSpan::FromDays(3));
	board->game->Run(1.5f);
	EXPECT_EQ(FreeBuilders(), 4);
	board->Restart();
	EXPECT_EQ(FreeBuilders(), 4);
	// Another purchase, paid before, comes late.
	WorkerHelper::ExtraWorkerBuySuccess({"smaller id", 1, 1});
	board->Restart(TimeSpan::FromDays(2));
	EXPECT_EQ(FreeBuilders(), 4);
	board->Restart(TimeSpan::FromDays(1));
	EXPECT_EQ(FreeBuilders(), 2);
}

// Those of a purchase that has ended go on with what they are at, without counting it again.
TEST_F(TimerItemTest, WhoIsAtWorkStaysWhenThePurchaseEnds) {
	int taken = 0;
	Start({"......", "......", "......"}, [&taken](SceneObject& scene) {
		Deeds::onDeed.Add(scene.GetComponent<WorkerHelper>(), [&taken](const Deed& deed) { taken += deed.kind == Deed::BuilderTaken; });
	});
	WorkerHelper::ExtraWorkerBuySuccess({"some id", 1, 1});
	for (int column : {0, 2, 4})
		AddPart(column, 1, "Keep Parts 4");
	// Six minutes before the bought day ends all three builders are sent to work. Ten minutes more
	// end the purchase, while the jobs of forty minutes still run.
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(23.9));
	for (int column : {0, 2, 4})
		Build(column, 1);
	board->Restart(TimeSpan::FromMinutes(10));
	// Three and not six: taking up the jobs again after the restart is not a new booking.
	EXPECT_EQ(taken, 3);
	EXPECT_EQ(WorkerHelper::Instance()->GetWorkerCount(), 2);
	for (int column : {0, 2, 4}) {
		EXPECT_TRUE(IsBuilding(column, 1));
		// Integer division gives 0, 0, 1. With three at work and two builders left the number of
		// free ones stays at 0, is still 0 after the first has finished, and becomes 1 after the
		// second.
		EXPECT_EQ(FreeBuilders(), column / 4);
		Part(column, 1)->GetComponent<TimedJob>()->Finish();
	}
	EXPECT_EQ(FreeBuilders(), 2);
}
