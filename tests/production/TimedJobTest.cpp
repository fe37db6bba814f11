/*
 * Checks that a job ends exactly once, whether by time, by shortening, by payment, by a tap or by
 * being given up, and that the builder is free afterwards. The tests put a job on the first item,
 * let game time run and count the signals it sends. Those about paying go through the popup and
 * compare gems and coins before and after.
 */
#include "JobTest.h"

struct Counted : Tracked {
	int done = 0, givenUp = 0;

	// The handlers keep the address of this object, so it must not be moved or copied while the
	// job can still signal.
	explicit Counted(TimedJob& job) {
		job.onDone.Add(this, [this] { ++done; });
		job.onGiveUp.Add(this, [this] { ++givenUp; });
	}
};

TEST_F(JobTest, AJobEndsOnceWhoeverEndsIt) {
	Start({"e"});
	TimedJob& job = AddJob(100);
	WorkerHelper::Instance()->ResumeWorker(*Item());
	Counted counted(job);
	board->game->Run(50);
	// 100 - 50 - 45 leaves 5 seconds: not done yet, but done after the next 6.
	job.Shorten(TimeSpan::FromSeconds(45));
	EXPECT_EQ(counted.done, 0);
	board->game->Run(6);
	EXPECT_EQ(counted.done, 1);
	EXPECT_EQ(FreeBuilders(), 2);
	// Once the job is over, further attempts to end it must do nothing, or rewards and builders
	// would be counted twice.
	job.Finish();
	job.Shorten(TimeSpan::FromSeconds(45));
	job.GiveUp();
	board->game->Run(100);
	EXPECT_EQ(counted.done, 1);
	EXPECT_EQ(counted.givenUp, 0);
}

TEST_F(JobTest, AClockThatIsSetBackStopsNoJob) {
	Start({"e"});
	TimedJob& job = AddJob(100);
	Counted counted(job);
	board->game->Run(50);
	Clock::SetNow(Clock::Now() - TimeSpan::FromDays(3));
	// Half the time was over when the clock went back three days. The job may at worst start its
	// 100 seconds again, but not wait for the old date.
	board->game->Run(102);
	EXPECT_EQ(counted.done, 1);
}

TEST_F(JobTest, AJobCanBeGivenUp) {
	Start({"e"});
	// "Stop" is offered by this rule. Giving up must release the builder and send onGiveUp.
	TimedJob& job = AddJob(100, {.canGiveUp = true});
	WorkerHelper::Instance()->ResumeWorker(*Item());
	Counted counted(job);
	EXPECT_TRUE(job.OnTap());
	board->game->Run(1);
	board->game->Tap("CompleteActionPopup/Stop");
	board->game->Run(1);
	EXPECT_EQ(counted.givenUp, 1);
	EXPECT_FALSE(job.IsRunning());
	EXPECT_EQ(FreeBuilders(), 2);
}

TEST_F(JobTest, ATapEndsTheLastHalfMinute) {
	Start({"e"});
	TimedJob& job = AddJob(100);
	Counted counted(job);
	EXPECT_TRUE(job.OnTap());
	EXPECT_EQ(counted.done, 0);
	// At 100 seconds a tap is taken but ends nothing. With 28 left it finishes the job, and once
	// that is over a tap is no longer taken.
	board->game->Run(72);
	EXPECT_TRUE(job.OnTap());
	EXPECT_EQ(counted.done, 1);
	EXPECT_FALSE(job.OnTap());
}

struct FinishCase {
	const char* name;
	int seconds;
	// Zero leaves the boost off, so that the price is in gems.
	int coinsForGem;
	const char* label;
	int gems, coins;
};

struct FinishTest : JobTest, testing::WithParamInterface<FinishCase> {};

TEST_P(FinishTest, CostsWhatItSays) {
	const FinishCase& test = GetParam();
	if (test.coinsForGem)
		Boosts::running[Boosts::GoldenTimer] = test.coinsForGem;
	Start({"e"});
	DataManager::Gems().SetValue(100);
	DataManager::Coin().SetValue(1000);
	TimedJob& job = AddJob(test.seconds);
	Counted counted(job);
	job.OfferToFinish();
	board->game->Run(1);
	EXPECT_TRUE(board->game->Shows(test.label));
	board->game->Tap("CompleteActionPopup/Finish");
	board->game->Run(1);
	EXPECT_EQ(counted.done, 1);
	EXPECT_FALSE(GameplayUIManager::Instance()->GetView<CompleteActionPopup>()->IsActive());
	EXPECT_EQ(DataManager::Gems().Value(), 100 - test.gems);
	EXPECT_EQ(DataManager::Coin().Value(), 1000 - test.coins);
}

INSTANTIATE_TEST_SUITE_P(, FinishTest,
						 testing::Values(FinishCase{"Gems", 601, 0, "7", 7, 0}, FinishCase{"Coins", 601, 100, "700", 0, 700},
										 FinishCase{"Hours", 7201, 0, "65", 65, 0}, FinishCase{"Free", 29, 0, "Free", 0, 0}),
						 [](const auto& test) { return test.param.name; });

// The popup may open under a thumb that presses twice.
TEST_F(JobTest, AHastyThumbSpendsNoGems) {
	Start({"e"});
	DataManager::Gems().SetValue(100);
	TimedJob& job = AddJob(601);
	job.OfferToFinish();
	// Four taps within 0.4 seconds of the opening, where FinishTest waits a whole second. They
	// must not count as a payment.
	for (int tap = 0; tap < 4; ++tap) {
		board->game->Run(0.1f);
		board->game->Tap(Canvas::Place(*board->game->Find("CompleteActionPopup/Finish")).Center());
	}
	board->game->Run(1);
	EXPECT_TRUE(job.IsRunning());
	EXPECT_EQ(DataManager::Gems().Value(), 100);
}

TEST_F(JobTest, WhoHasTooFewGemsIsAskedToBuy) {
	Start({"e"});
	DataManager::Gems().SetValue(1);
	int missing = 0;
	DataManager::Gems().onShortage.Add(board->game->Find<WorkerHelper>(), [&missing](int gems) { missing = gems; });
	TimedJob& job = AddJob(600);
	job.OfferToFinish();
	board->game->Run(1);
	board->game->Tap("CompleteActionPopup/Finish");
	board->game->Run(1);
	// The handler is told the full price of six, not the five gems that are lacking.
	EXPECT_EQ(missing, 6);
	EXPECT_TRUE(job.IsRunning());
	EXPECT_TRUE(GameplayUIManager::Instance()->GetView<CompleteActionPopup>()->IsActive());
}
