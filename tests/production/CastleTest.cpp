/*
 * Plays castles and mines on a small test board: parts go in, builders work, energy is paid, and
 * rewards come out onto free cells. The tests look at the saved record as much as at the objects,
 * because rewards are drawn and stored before they are handed out and a restart must find them
 * again. Castles and mines are reached through the static helper, which is asked afresh each time
 * since a restart builds new objects. Time passes either in frames or as an absence given to
 * Restart.
 */
#include "JobTest.h"

#include "board/Deeds.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/items/WaitingReward.h"
#include "production/builders/InstantWorker.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "production/mines/MineFactory.h"

// The first castle of content with a little land around it: three towers and ten minutes.
struct CastleTest : JobTest {
	void SetUp() override {
		Start({".......", ".......", ".......", "......."}, [](SceneObject& scene) { scene.AddComponent<CastleAndMineHelper>(); }, {18, 18});
	}
	static CastleBeauty* Castle() { return CastleAndMineHelper::Instance()->GetCastle(0); }
	// Lays a part on a fixed cell and offers it to the castle. An accepted part disappears, while
	// a refused one stays and has to be removed before the cell is used again.
	static bool Put(const char* part) { return Castle()->AddItemInCastle(*Add(24, 21, part, true)); }
	void TapCastle() {
		Castle()->OnItemClicked();
		board->game->Run(0.5f);
	}
	// Counts in the saved record, so a reward that was drawn but not stored would be missed.
	static size_t Waiting() { return Castle()->GetSaveData()["LastPeddingReward"].size(); }
	void BuildCastle() {
		// Three parts complete the ruin. The run of 602 seconds covers the ten minutes of building
		// and a little more.
		for (int i = 0; i < 3; ++i)
			Put("Manor Parts 4");
		board->game->Run(1);
		board->game->Tap("Build");
		board->game->Run(602);
	}
};

struct CastleLifeTest : CastleTest, testing::WithParamInterface<bool> {
	// The same life is played with and without restarts at its turning points, and the record must
	// come back unchanged from each.
	void MaybeRestart() {
		const Json before = Castle()->GetSaveData();
		if (GetParam())
			board->Restart();
		EXPECT_EQ(Castle()->GetSaveData(), before);
	}
};

TEST_P(CastleLifeTest, GrowsFromARuinStarByStar) {
	ASSERT_TRUE(Castle());
	EXPECT_FALSE(Put("Manor Parts 3"));
	TestBoard::Cell(24, 21)->RemoveItem();
	EXPECT_TRUE(Put("Manor Parts 4"));
	EXPECT_FALSE(Item(24, 21));
	MaybeRestart();
	EXPECT_EQ(CastleAndMineHelper::Instance()->GetCurrentCastleItemId(), Castle()->PutItemID());
	EXPECT_TRUE(Put("Manor Parts 4"));
	EXPECT_TRUE(Put("Manor Parts 4"));
	EXPECT_TRUE(Castle()->IsAllItemPut());
	board->game->Run(1);
	board->game->Tap("Build");
	// One of the two builders is busy until the castle is done.
	EXPECT_EQ(FreeBuilders(), 1);
	MaybeRestart();
	board->game->Run(602);
	EXPECT_TRUE(Castle()->IsFirstTimeConstructed());
	EXPECT_EQ(FreeBuilders(), 2);
	EXPECT_EQ(Castle()->StarNum(), 1);
	EXPECT_EQ(Castle()->CurrentPoint(), 0);
	MaybeRestart();

	// Nine points for a gate. What is over stays.
	int points = 0;
	// The bound of 1000 ends the loop should the castle never reach its next star.
	for (; Castle()->StarNum() == 1 && points < 1000; points += 9)
		EXPECT_TRUE(Put("Manor Parts 2"));
	// Only the cost of the star is taken off. If it cost 20, three parts would bring 27 points and
	// leave 7.
	EXPECT_EQ(Castle()->CurrentPoint(), points - Castle()->Config().stars[1].upgradePoint);
	MaybeRestart();
	for (int towers = 0; !Castle()->IsMaxLevel() && towers < 50; ++towers)
		Put("Manor Parts 4");
	EXPECT_EQ(Castle()->StarNum(), 4);
	// A full one takes more, without points.
	const int full = Castle()->CurrentPoint();
	EXPECT_TRUE(Put("Manor Parts 4"));
	EXPECT_EQ(Castle()->CurrentPoint(), full);
	// The picture is numbered one higher than the stars.
	EXPECT_EQ(Castle()->PictureName(), "meadow manor 5");
}

INSTANTIATE_TEST_SUITE_P(, CastleLifeTest, testing::Bool(), [](const auto& test) { return test.param ? "Restarted" : "AtOnce"; });

// What nobody needs isn't made: here is no other castle that could use it.
TEST_F(CastleTest, PartsForACompleteCastleBecomeCoins) {
	const RewardConfig part{.itemID = Castle()->PutItemID(), .level = 3, .probability = 100};
	// The choice between part and coins is made when the reward is created, so the same config
	// gives different results before and after the castle is complete.
	EXPECT_EQ(WaitingReward(part).itemID, part.itemID);
	BuildCastle();
	for (int towers = 0; !Castle()->IsMaxLevel() && towers < 50; ++towers)
		Put("Manor Parts 4");
	EXPECT_EQ(WaitingReward(part).itemID, ItemIDConstant::Coin);
	const int coins = DataManager::Coin().Value();
	Put("Manor Parts 4");
	// A part that is put in by hand is still accepted then, and pays coins.
	EXPECT_GT(DataManager::Coin().Value(), coins);
}

TEST_F(CastleTest, GivesForEnergyAndRests) {
	BuildCastle();
	const int energy = DataManager::Energy().Value(), items = Items();
	TapCastle();
	board->game->Tap("Craft");
	EXPECT_EQ(DataManager::Energy().Value(), energy - 5);
	// Paid and drawn in one step: a killed game loses nothing.
	const size_t given = Waiting();
	EXPECT_GT(given, 0u);
	board->game->Restart({}, true);
	// The game is restarted here without the help of the board, so the test itself waits for the
	// area and initialises it.
	board->game->RunUntil([] { return AreaManager::Instance(); });
	AreaManager::Instance()->Init();
	board->game->Run(1);
	EXPECT_EQ(Waiting(), given);
	TapCastle();
	// One tap hands out everything that waits, and only then does the castle begin to rest.
	EXPECT_EQ(Items(), items + int(given));
	EXPECT_TRUE(Castle()->Rest().IsRunning());
	board->Restart(TimeSpan::FromHours(1));
	EXPECT_FALSE(Castle()->Rest().IsRunning());
}

TEST_F(CastleTest, WhatFindsNoRoomWaitsAndTheRestBeginsLater) {
	BuildCastle();
	TapCastle();
	board->game->Tap("Craft");
	board->game->Run(3);
	const int given = int(Waiting());
	std::vector<BaseCell*> free;
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (cell->IsEmpty())
			free.push_back(cell);
	// Leaves just the first free cell empty, so a single reward finds room.
	for (size_t i = 1; i < free.size(); ++i)
		free[i]->AddItem(21, 6);
	TapCastle();
	// One reward came out. The rest may not begin while others wait, so the draw must have given
	// at least two.
	EXPECT_EQ(Waiting(), size_t(given - 1));
	EXPECT_FALSE(Castle()->Rest().IsRunning());
	for (size_t i = 1; i < free.size(); ++i)
		free[i]->RemoveItem();
	TapCastle();
	EXPECT_EQ(Waiting(), 0u);
	// The last reward has left, and now the rest begins.
	EXPECT_TRUE(Castle()->Rest().IsRunning());
}

TEST_F(CastleTest, MovesAsideWhoStandsOnItsPlace) {
	Json record = Castle()->GetSaveData();
	record["CastlePosition"] = ToJson(Vec3{18, 0, -21});
	// Changes the saved position so that the castle comes back on a cell that is taken by then.
	DataManager::Instance()->SaveEntry("castleData", "0", record);
	Add(19, 20, "Eggs 3");
	board->Restart();
	EXPECT_EQ(Item(19, 20), Castle());
	// The eggs were moved to another cell, neither lost nor doubled.
	EXPECT_EQ(AreaManager::Instance()->FindItemCell(21, 3).size(), 1u);
}

// ---- Mines ----

struct MineTest : JobTest {
	void SetUp() override {
		Start({".....", ".....", ".....", "....."}, [](SceneObject& scene) { scene.AddComponent<CastleAndMineHelper>(); }, {27, 17});
	}
	static MineFactory* Mine() { return CastleAndMineHelper::Instance()->GetMine(0); }
	void Tap() {
		Mine()->OnItemClicked();
		board->game->Run(0.5f);
	}
};

TEST_F(MineTest, GivesAllThatWasDrawnAndIsRebuilt) {
	ASSERT_TRUE(Mine());
	size_t drawn = 0;
	const Json record = Mine()->GetSaveData();
	for (const Json& list : record["LastPeddingReward"])
		drawn += list.size();
	// The rewards for all four rounds are drawn before the first tap, so their sum must be found
	// on the board at the end.
	EXPECT_EQ(drawn, 9u);
	for (int tap = 1; tap <= 4; ++tap) {
		EXPECT_FALSE(Mine()->NeedsRebuilding());
		Tap();
		board->game->Tap("Work");
		// Each round costs 4 energy, from 50 down to 34 after the fourth.
		EXPECT_EQ(DataManager::Energy().Value(), 50 - 4 * tap);
		// A kill in between loses nothing.
		EXPECT_TRUE(Member<bool>(Mine()->GetSaveData(), "isCutMine"));
		EXPECT_EQ(Mine()->CurrentMineCount(), tap);
		board->game->Run(1.5f);
		// The first tap of a round opens the way to the work, and this one collects what it
		// brought.
		Tap();
	}
	// And the mine, on each of its squares.
	EXPECT_EQ(Items(), 9 + 4);
	board->Restart();
	EXPECT_TRUE(Mine()->NeedsRebuilding());
	Tap();
	board->game->Tap("Build");
	board->game->Run(1);
	EXPECT_EQ(FreeBuilders(), 1);
	// 130 seconds away are enough to finish the building that was begun before, and the mine
	// starts over with its count at zero.
	board->Restart(TimeSpan::FromSeconds(130));
	EXPECT_FALSE(Mine()->NeedsRebuilding());
	EXPECT_EQ(Mine()->CurrentMineCount(), 0);
	EXPECT_EQ(Mine()->CurrentStarNum(), 0);
}

TEST_F(MineTest, AKillInTheFirstSecondStillCounts) {
	int worked = 0;
	Deeds::onDeed.Add(Mine(), [&worked](const Deed& deed) { worked += deed.kind == Deed::MineWorked; });
	Tap();
	board->game->Tap("Work");
	// Compared right after the tap, with no frame between: the count in the mine and the reported
	// deeds must change together.
	EXPECT_EQ(Mine()->CurrentMineCount(), worked);
}

TEST_F(MineTest, AHammerRebuildsItInItsTimeWhenNothingWaitsInIt) {
	auto* hammer = static_cast<InstantWorker*>(Add(31, 20, "Instant Builders 0"));
	for (int tap = 0; tap < 4; ++tap) {
		Tap();
		board->game->Tap("Work");
		board->game->Run(1.5f);
		// Rewards still wait in the mine here, even after the last round, so the hammer has to be
		// refused until they are collected.
		EXPECT_FALSE(Mine()->CanUseInstantWorker());
		Tap();
	}
	Mine()->UseBooster(hammer);
	EXPECT_FALSE(Mine()->NeedsRebuilding());
	// The mine is ready at once, and the hammer pays with its own time: 1800 seconds less the 120
	// of the rebuilding leave 1680.
	EXPECT_EQ(hammer->RemainTime(), 1800 - 120);
}
