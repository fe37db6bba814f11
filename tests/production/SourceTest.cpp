/*
 * Works a source on the board down to its end: steps cost energy and leave things waiting in it, a
 * tap brings these out, and a last step removes it with a builder's help. TestSource replaces the
 * settings of the content with fixed prices and drops, so that expected numbers can be followed by
 * hand. Most checks read the item's save data, which is also what a restart goes by. The last test
 * turns to the game's own content and checks its settings.
 */
#include "JobTest.h"

#include "production/castles/CastleItems.h"
#include "production/sources/ResoureceItem.h"

// Two steps and a removal of a minute. Both tables of content give a coin first and two other things.
struct TestSource : ResoureceItem {
	// Works on a copy, as the chain is shared content and must stay as it is. Only the settings of
	// this level are replaced, before the base class reads them.
	void SetUp(const ItemContainer& chain, int itemLevel) override {
		isStatic = true;
		ItemContainer own = chain;
		own.levels[size_t(itemLevel)].settings = {
				{"harvestConfigs",
				 {{{"energy", 5}, {"castleItemDropCount", 1}, {"otherItemDropCount", 1}, {"xp", 1}},
				  {{"energy", 3}, {"castleItemDropCount", 1}, {"otherItemDropCount", 1}, {"xp", 1}},
				  {{"energy", 4}, {"xp", 2}}}},
				{"totalReward", "friends chest 0"},
				{"removeReward", "friends chest 0"},
				{"removeTimeInSeconds", 60}};
		ResoureceItem::SetUp(own, itemLevel);
	}
};

struct SourceTest : JobTest {
	// The table is static and outlives a test, so it is filled before the board starts and emptied
	// in the destructor. Listing the coin here is what makes it count among castle things.
	SourceTest() { CastleItems::chests = {{ItemIDConstant::Coin, ItemIDConstant::FreeChest}}; }
	~SourceTest() override { CastleItems::chests = {}; }

	void Start(std::vector<const char*> rows) {
		// This runs after RegisterProductionKinds, so the later entry under that name is
		// TestSource.
		JobTest::Start(std::move(rows), [](SceneObject&) { ItemKinds::Register<TestSource>("CropBagItem"); });
	}
	// The tap brings up the question, the button answers it. After 0.6 seconds the step is done
	// and its things still wait in the source.
	void Work(int column = 0, int row = 0) {
		Tap(column, row);
		board->game->Tap("Work");
		board->game->Run(0.6f);
	}
	static int Saved(const char* key) { return Member<int>(Item()->GetSaveData(), key); }
	static bool Is(const char* key) { return Member<bool>(Item()->GetSaveData(), key); }
	// Steps are numbered from "0". In TestSource "2" is the removal.
	static size_t Waiting(const char* step) { return Item()->GetSaveData()["PendingReward"][step].size(); }
};

// With the game closed and started again in each state, and without.
struct SourceLifeTest : SourceTest, testing::WithParamInterface<bool> {
	void MaybeRestart() {
		// The whole save data must come back equal, so a restart may neither lose a field nor draw
		// other rewards.
		const Json before = Item()->GetSaveData();
		if (GetParam())
			board->Restart();
		EXPECT_EQ(Item()->GetSaveData(), before);
	}
};

TEST_P(SourceLifeTest, IsWorkedDownStepByStep) {
	Start({"B~~b~", ".....", "....."});
	// The coin counts as a thing for castles: the first step takes it, none is left for the second.
	EXPECT_EQ(Waiting("0"), 2u);
	EXPECT_EQ(Waiting("1"), 1u);
	EXPECT_EQ(Waiting("2"), 3u);
	MaybeRestart();

	int energy = 50, items = Items();
	// Price and number of things for the two harvest steps. Energy goes 50, 45, 42, and the
	// removal takes it to 38.
	for (const auto& [price, things] : {std::pair{5, 2}, std::pair{3, 1}}) {
		const int count = Saved("HarvestCount");
		Work();
		EXPECT_EQ(DataManager::Energy().Value(), energy -= price);
		EXPECT_EQ(Saved("HarvestCount"), count - 1);
		// This flag says that things wait to be collected. It is set by the work and cleared by
		// the tap that brings them out.
		EXPECT_TRUE(Is("isCutTree"));
		EXPECT_EQ(FreeBuilders(), 2);
		MaybeRestart();
		Tap();
		EXPECT_EQ(Items(), items += things);
		EXPECT_FALSE(Is("isCutTree"));
		MaybeRestart();
	}

	Work();
	EXPECT_EQ(DataManager::Energy().Value(), energy - 4);
	// Unlike a harvest, the removal lasts a minute. Its end is saved and its builder stays booked,
	// also across a restart.
	EXPECT_TRUE(Item()->GetSaveData().contains("EndTime"));
	EXPECT_EQ(FreeBuilders(), 1);
	MaybeRestart();
	EXPECT_EQ(FreeBuilders(), 1);
	board->game->Run(62);
	EXPECT_TRUE(Is("RemoveAfterReward"));
	EXPECT_FALSE(Item()->GetSaveData().contains("EndTime"));
	EXPECT_EQ(FreeBuilders(), 2);
	MaybeRestart();

	// Two things come out beside it, the third takes its place, and the fog lifts up to the next blocker.
	const int blocker = Item()->MyItemID();
	Tap();
	// Three things come out but the blocker itself is gone, hence 3 - 1 = 2 more.
	EXPECT_EQ(Items(), items + 2);
	EXPECT_NE(Item()->MyItemID(), blocker);
	EXPECT_FALSE(TestBoard::Cell(1, 0)->IsBlock());
	EXPECT_FALSE(TestBoard::Cell(3, 0)->IsBlock());
}

INSTANTIATE_TEST_SUITE_P(, SourceLifeTest, testing::Bool(), [](const auto& test) { return test.param ? "Restarted" : "AtOnce"; });

TEST_F(SourceTest, WhoWorksOnNeedsOneTapForAStep) {
	Start({"B..", "...", "..."});
	const int items = Items();
	Tap();
	for (int step = 1; step <= 2; ++step) {
		board->game->Tap("Work");
		// At 1.5 seconds the things have come out by themselves and the question can be answered
		// again. So one opening tap is enough for both steps, which give 2 + 1 = 3 things.
		board->game->Run(1.5f);
		EXPECT_EQ(Saved("HarvestCount"), 3 - step);
		EXPECT_FALSE(Is("isCutTree"));
	}
	EXPECT_EQ(Items(), items + 3);
}

TEST_F(SourceTest, ARemovalEndsWhileTheGameIsClosed) {
	Start({"B..", "..."});
	for (int step = 0; step < 2; ++step)
		Work(), Tap();
	Work();
	board->Restart(TimeSpan::FromHours(1));
	EXPECT_TRUE(Is("RemoveAfterReward"));
	EXPECT_EQ(FreeBuilders(), 2);
}

TEST_F(SourceTest, ARemovalBegunByAClockAheadEndsInItsTime) {
	Start({"B..", "..."});
	for (int step = 0; step < 2; ++step)
		Work(), Tap();
	// The end is saved about 9000 hours ahead of the clock that holds after the restart. The job
	// must then still run, but for no longer than its own minute.
	Clock::SetNow(Clock::Now() + TimeSpan::FromHours(9000));
	Work();
	board->Restart(TimeSpan::FromHours(-9000));
	EXPECT_EQ(FreeBuilders(), 1);
	board->game->Run(62);
	EXPECT_TRUE(Is("RemoveAfterReward"));
}

TEST_F(SourceTest, ARewardWhoseChainIsGoneBecomesACoin) {
	Start({"...", "...", "B.."});
	const int id = Item(0, 2)->MyItemID();
	const Json gone = {{"itemID", 9999}, {"level", 3}};
	// A source right before its last tap, with two rewards of a chain that does not exist. One
	// coin takes its place and one lands beside it; with the source in the lower row that makes
	// three items.
	TestBoard::Cell(0, 0)->AddItem(id, 0, {{"HarvestCount", 1}, {"isCutTree", true}, {"RemoveAfterReward", true}, {"PendingReward", {{"2", {gone, gone}}}}});
	board->game->Run(1);
	Tap();
	EXPECT_EQ(Item()->MyItemID(), ItemIDConstant::Coin);
	EXPECT_EQ(Items(), 3);
}

TEST_F(SourceTest, WhatFindsNoRoomWaits) {
	// One free cell for the two things of the first step. One comes out, the other waits, and the
	// flag stays set until it is out too.
	Start({"B.", "ee"});
	Work();
	Tap();
	EXPECT_TRUE(board->game->Shows("Area is Full"));
	EXPECT_EQ(Waiting("0"), 1u);
	EXPECT_TRUE(Is("isCutTree"));
	TestBoard::Cell(0, 1)->RemoveItem();
	Tap();
	EXPECT_EQ(Waiting("0"), 0u);
	EXPECT_FALSE(Is("isCutTree"));
}

TEST_F(SourceTest, WhatWaitsIsNotMergedAway) {
	Start({"B..", "..."});
	auto* source = static_cast<ResoureceItem*>(Item());
	// Takes the end of the chain out of the question, so that the checks below depend on isStatic
	// and on what waits.
	source->isFinalItem = false;
	EXPECT_FALSE(source->CanMergeItem());
	source->isStatic = false;
	EXPECT_TRUE(source->CanMergeItem());
	Work();
	EXPECT_FALSE(source->CanMergeItem());
	Tap();
	EXPECT_TRUE(source->CanMergeItem());
}

TEST_F(SourceTest, ADamagedRecordStillEndsWithRewards) {
	Start({"...", "...", "B.."});
	const int id = Item(0, 2)->MyItemID();
	// With rewards that cannot be read, the count becomes 1, so only the removal is left. Its
	// three rewards are there again, and with the other source they make four items.
	TestBoard::Cell(0, 0)->AddItem(id, 0, {{"HarvestCount", 9}, {"isCutTree", true}, {"PendingReward", "?"}});
	EXPECT_EQ(Saved("HarvestCount"), 1);
	board->game->Run(1);
	Tap();
	EXPECT_NE(Item()->MyItemID(), id);
	EXPECT_EQ(Items(), 4);
}

TEST_F(SourceTest, NoStepWithoutEnergyOrBuilder) {
	Start({"B.B.B", ".....", "....."});
	// One less than the first step costs, so nothing may be spent and no step counted.
	DataManager::Energy().SetValue(4);
	Work();
	EXPECT_EQ(Saved("HarvestCount"), 3);
	EXPECT_EQ(DataManager::Energy().Value(), 4);
	// The question has stayed; a tap closes it.
	Tap();

	DataManager::Energy().SetValue(50);
	// Books both builders directly, for the two other sources, without any work being done there.
	WorkerHelper::Instance()->ResumeWorker(*Item(2, 0));
	WorkerHelper::Instance()->ResumeWorker(*Item(4, 0));
	Work();
	EXPECT_TRUE(board->game->Shows("No Worker Available"));
	EXPECT_EQ(Saved("HarvestCount"), 3);
	// Whoever worked on a thing that is gone is free again.
	TestBoard::Cell(2, 0)->RemoveItem();
	EXPECT_EQ(FreeBuilders(), 1);
}

TEST_F(SourceTest, TheDiscountIsRoundedDown) {
	Boosts::running[Boosts::EnegryDiscount] = 20;
	// A fifth of 12 is 2.4, and it is the discount that is cut to 2, so the price is 10. The step
	// of 5 gets 1 off and leaves 50 - 4 = 46.
	EXPECT_EQ(Boosts::EnergyPrice(12), 10);
	Start({"B..", "..."});
	Work();
	EXPECT_EQ(DataManager::Energy().Value(), 46);
}

// ---- Content ----

TEST_F(SourceTest, EverySourceOfTheGameIsWellDescribed) {
	Start({"..."});
	int sources = 0;
	for (const auto& [id, chain] : ResourceManager::Instance()->Chains())
		for (const ItemConfig& level : chain.levels) {
			if (chain.kind != "ResoureceItem" && chain.kind != "MapStaticBlockerItem")
				continue;
			SCOPED_TRACE(level.name);
			++sources;
			JsonProblems problems;
			SourceConfig config;
			ReadJson<SourceConfig>(level.settings, &config, &problems);
			EXPECT_EQ(problems.found, std::vector<std::string>());
			ASSERT_FALSE(config.harvestConfigs.empty());
			int drops = 0;
			// The last entry is the removal, which is paid from removeReward and so does not count
			// as a drop. The other steps share totalReward, which must hold at least as many
			// things as they give out together.
			for (size_t step = 0; step + 1 < config.harvestConfigs.size(); ++step) {
				const SourceItemConfig& given = config.harvestConfigs[step];
				EXPECT_GT(given.otherItemDropCount + given.castleItemDropCount, 0);
				drops += given.otherItemDropCount + given.castleItemDropCount;
			}
			EXPECT_GE(int(ResourceManager::Instance()->GetRewardData(config.totalReward)->GetRewards().size()), drops);
			EXPECT_FALSE(ResourceManager::Instance()->GetRewardData(config.removeReward)->GetRewards().empty());
		}
	// Without this the test would pass if the filter on the kinds matched nothing.
	EXPECT_GT(sources, 0);
}
