/*
 * Checks what happens on cells when items are added, removed or upgraded: fog lifts, listeners are
 * told, and the area's index and the stored board follow. Boards are drawn as rows of signs, and
 * Row reads them back in a similar way, so a test changes one cell and compares whole rows.
 * Restarting the board shows whether the same state comes back. The last part taps cells that
 * can't be played yet and looks for the answer on the screen.
 */
#include "TestBoard.h"

#include <gtest/gtest.h>

static BaseCell* Cell(int column, int row) {
	return TestBoard::Cell(column, row);
}

// The board as it would be drawn: ~ for fog, a letter for an item on an open cell.
static std::string Row(int row, int columns) {
	// Fog is asked for first, so an item below it shows as ~ and not as its letter.
	std::string signs;
	for (int column = 0; column < columns; ++column)
		signs += Cell(column, row)->IsBlock()	? '~'
				 : Cell(column, row)->HasItem() ? Cell(column, row)->Item()->Object().Name()[0]
												: '.';
	return signs;
}

TEST(Cell, TheFogLiftsOverWhatIsConnectedUpToTheNextBlocker) {
	// With the first blocker gone, the fog lifts up to the item in column 4 and also in the row
	// below, but columns 5 and 6 wait behind that item.
	TestBoard board({"B~~~b~~", "..~...."});
	EXPECT_EQ(Row(0, 7), "C~~~~~~");
	Cell(0, 0)->RemoveItem();
	const auto check = [] {
		EXPECT_EQ(Row(0, 7), "....C~~");
		EXPECT_EQ(Row(1, 7), ".......");
	};
	check();
	board.Restart();
	check();
}

TEST(Cell, HealingLeavesLockedAreasAndEndsWhereTheTutorialHoldsCells) {
	// The second area joins the first at column 3 but asks for level 9, so its two cells keep
	// their fog.
	TestBoard board({TestBoard::Area(1, {0, 0}, {"B~~"}),
					 TestBoard::Area(2, {3, 0}, {"~~"}, {{"level", 9}, {"character", 0}})});
	AreaManager::Instance()->LockCellTemp(1, {0});
	Cell(0, 0)->RemoveItem();
	AreaManager::Instance()->UnlockTmpLockCell();
	EXPECT_EQ(Row(0, 5), "...~~");
	EXPECT_FALSE(AreaManager::Instance()->IsUNlockArea(2));
}

TEST(Cell, WhatUncoveredItemsSayIsHeardAndTheyAreDiscovered) {
	TestBoard board({"Bs"});
	struct : Tracked {
		int heard = -1;
	} listener;
	AreaManager::Instance()->onBlockCellItemUnlock.Add(
			&listener, [&listener](int itemId, int, BaseCell*) { listener.heard = itemId; });
	// The item is there while fog still covers it, but it doesn't count as discovered yet.
	const int seeds = Cell(1, 0)->Item()->MyItemID();
	EXPECT_FALSE(DataManager::Instance()->discovery.IsItemDiscovered(seeds, 0));
	Cell(0, 0)->RemoveItem();
	EXPECT_EQ(listener.heard, seeds);
	EXPECT_TRUE(DataManager::Instance()->discovery.IsItemDiscovered(seeds, 0));
}

// As when a chain was taken out of the content for a while.
TEST(Cell, AnItemOfAMissingChainComesBackWithIt) {
	TestBoard board({"B.e"});
	ASSERT_TRUE(Cell(1, 0)->AddItem(Cell(0, 0)->Item()->MyItemID(), 0));
	Cell(0, 0)->RemoveItem();

	board.blockerIsKnown = false;
	// The second restart starts from what the first one left, so the unknown item has to outlast
	// that, too. Its cell shows no item, yet it isn't empty.
	for (int i = 0; i < 2; ++i) {
		board.Restart();
		EXPECT_EQ(Row(0, 3), "..E");
		EXPECT_FALSE(Cell(1, 0)->IsEmpty());
	}
	// Nothing new is put in its place.
	const int eggs = Cell(2, 0)->Item()->MyItemID();
	// Column 0 takes the first egg. After that only the kept place is left, so the second egg is
	// refused.
	EXPECT_TRUE(AreaManager::Instance()->AddItem({}, eggs, 0));
	EXPECT_FALSE(AreaManager::Instance()->AddItem({}, eggs, 0));

	board.blockerIsKnown = true;
	board.Restart();
	EXPECT_EQ(Row(0, 3), "ECE");
}

TEST(Cell, EachPlaceHasOneItemAndTheIndexKnowsIt) {
	TestBoard board({"ee."});
	const int eggs = Cell(0, 0)->Item()->MyItemID();
	const Area& area = *AreaManager::Instance()->GetArea(1);
	EXPECT_EQ(area.GetSameTypeItemCell(eggs, 0).size(), 2);
	Cell(0, 0)->RemoveItem();
	// Both lists have to change: level 0 loses the cell and level 1 gains it.
	Cell(1, 0)->UpgradeItemLevel(1, eggs, nullptr);
	EXPECT_TRUE(area.GetSameTypeItemCell(eggs, 0).empty());
	EXPECT_EQ(area.GetSameTypeItemCell(eggs, 1), std::vector{Cell(1, 0)});
	EXPECT_FALSE(Cell(2, 0)->AddItem(9999, 0));
	EXPECT_FALSE(Cell(2, 0)->HasItem());
}

struct TapCase {
	const char* name;
	Vec2 cell;
	float seconds;
	const char* answer;
};

struct TapTest : testing::TestWithParam<TapCase> {};

// A short tap on what can't be played yet is answered; a press that goes on is a gesture.
TEST_P(TapTest, IsAnswered) {
	// Column 2 of row 0 is fog behind a blocker, and row 2 belongs to land that isn't open.
	TestBoard board(
			{TestBoard::Area(1, {0, 0}, {"B~~", "..."}), TestBoard::Area(2, {0, 2}, {"..."}, {{"character", -1}})});
	board.game->Run(0.5f);
	const SceneObject& cell = Cell(int(GetParam().cell.x), int(GetParam().cell.y))->Object();
	board.game->Press(cell);
	board.game->Run(GetParam().seconds);
	board.game->Release();
	board.game->Run(0.5f);
	// One line checks both ways: after 0.05 seconds the answer must show, after 0.3 seconds it
	// must not.
	EXPECT_EQ(board.game->Shows(GetParam().answer), GetParam().seconds < 0.1f);
}

// The names become part of the test names, where googletest takes only letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(, TapTest,
						 testing::Values(TapCase{"fog", {2, 0}, 0.05f, "Remove The Piece"},
										 TapCase{"locked", {1, 2}, 0.05f, "Coming Soon!"},
										 TapCase{"heldLocked", {1, 2}, 0.3f, "Coming Soon!"}),
						 [](const auto& test) { return test.param.name; });
