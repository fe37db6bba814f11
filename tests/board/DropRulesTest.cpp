/*
 * Checks where items end up after one cell's item is dropped on another: they move, change places,
 * merge, or go back. Most tests hand two cells straight to the helper that decides, without a
 * finger, and then compare the whole board as text. A crystal first asks a question, so its tests
 * also need a canvas with a message view and tap one of its buttons. A small building of two by
 * two cells shows who has to make room; only the last test moves it by real gestures.
 */
#include "TestBoard.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/items/BaseBuilding.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/MessageView.h"

#include <gtest/gtest.h>

static BaseCell* Cell(int column, int row) {
	return TestBoard::Cell(column, row);
}

static void Drop(BaseCell* from, BaseCell* to) {
	ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMerge(from, to);
}

// The first letters of what stands in each row, and the item's level if it is more than 0: "E1" is a hatchling.
static std::string Rows(int columns, int rows) {
	std::string signs;
	// The row is already counted up when the slash is chosen, so the last row gets none.
	for (int row = 0; row < rows; ++row, signs += row < rows ? "/" : "")
		for (int column = 0; column < columns; ++column) {
			// A missing cell reads like an empty one. Fog isn't looked at, so items below it show
			// as well.
			const BaseItem* item = Cell(column, row) ? Cell(column, row)->Item() : nullptr;
			signs += item ? ResourceManager::Instance()->GetItemName(item->MyItemID(), item->Level())[0] : '.';
		}
	return signs;
}

TEST(DropRules, WhereADroppedItemAndItsTargetGo) {
	struct Case {
		const char* what;
		std::initializer_list<const char*> board;
		// Columns of the only row; 9 names no cell of it.
		int from, to;
		const char* after;
	};
	// E egg, H hatchling, D daisy, C a sack that can't be moved, S seed.
	for (const Case& c : {
				 // The item that is pushed away looks near its own cell. In "ef.." the daisy takes
				 // column 0, which the egg has just left; in "e..f" that is too far, and it takes
				 // column 2.
				 Case{"to a free cell", {"e..."}, 0, 3, "...E"},
				 {"to its own cell", {"e..."}, 0, 0, "E..."},
				 {"beside the board", {"e..."}, 0, 9, "E..."},
				 {"onto another item, which takes the free cell beside it", {"ef.."}, 0, 1, "DE.."},
				 {"the other one finds another place when the first is far", {"e..f"}, 0, 3, "..DE"},
				 {"two equal ones only change places", {"ee.."}, 0, 1, "EE.."},
				 {"three become one, though the dropped one stood apart", {"ee.e"}, 3, 1, ".H.."},
				 {"a full board still changes places", {"efff"}, 0, 3, "DDDE"},
				 {"onto what can't be moved", {"e.B."}, 0, 2, "E.C."},
				 {"into the fog", {"e.~."}, 0, 2, "E..."},
				 {"onto an item in the fog", {"s.f."}, 2, 0, "S.D."},
				 {"what can't be moved stays", {"B..."}, 0, 2, "C..."},
		 }) {
		SCOPED_TRACE(c.what);
		TestBoard board(c.board);
		Drop(Cell(c.from, 0), Cell(c.to, 0));
		EXPECT_EQ(Rows(4, 1), c.after);
		// The outcome has to be stored as well, so the same row is expected after a restart.
		board.Restart();
		EXPECT_EQ(Rows(4, 1), c.after);
	}
}

// A merge of two and a crystal of the highest level.
struct CrystalTest : testing::Test {
	TestBoard board{"ee..", "", "..."};
	MessageView* question = nullptr;

	CrystalTest() {
		NewObject("Views", [this](SceneObject& canvas) {
			canvas.AddComponent<Canvas>();
			question = BaseView::Create<MessageView>(canvas);
			canvas.AddComponent<GameplayUIManager>();
		});
		Cell(0, 2)->AddItem(ItemIDConstant::Crystal, ResourceManager::Instance()->GetItemMaxLevel(ItemIDConstant::Crystal));
		// Nothing moves yet: the drop only opens the question, and the tests answer it.
		Drop(Cell(0, 2), Cell(0, 0));
		board.game->Run(1);
	}
};

TEST_F(CrystalTest, JoinsAsAWildCardWhenThePlayerAgrees) {
	EXPECT_EQ(Rows(4, 3), "EE../..../R...");
	board.game->Tap("GreenButton");
	EXPECT_EQ(Rows(4, 3), "H.../..../....");
}

TEST_F(CrystalTest, OtherwiseChangesPlaces) {
	board.game->Tap("BlueButton");
	EXPECT_EQ(Rows(4, 3), "REE./..../....");
}

TEST_F(CrystalTest, GoesHomeWhenTheOtherItemHasGoneMeanwhile) {
	// The egg goes while the question is still open, so agreeing must leave the crystal where it
	// was.
	Cell(0, 0)->RemoveItem();
	board.game->Tap("GreenButton");
	EXPECT_EQ(Rows(4, 3), ".E../..../R...");
}

struct Hut : BaseBuilding {
	// Its own cell and the ones to the right, below, and diagonally below; a row further down is z
	// - 1.
	Hut() { footprint = {{0, 0, 0}, {1, 0, 0}, {0, 0, -1}, {1, 0, -1}}; }
	// Uses the worker up, so an empty cell afterwards shows that the hut took it.
	void UseBooster(BaseItem* worker) override { worker->MyCell()->RemoveItem(); }
	bool CanUseInstantWorker() const override { return true; }
};

// A hut of two by two squares that has just come to that cell.
static Hut* AddHut(BaseCell* cell) {
	// Registered before the item is added, so that the chest is made as a Hut; otherwise the cast
	// below gives null.
	ItemKinds::Register<Hut>("ChestItem");
	cell->AddItem(ItemIDConstant::FreeChest, 0);
	return dynamic_cast<Hut*>(cell->Item());
}

TEST(DropRules, WhoStandsWhereABuildingIsPutMakesRoom) {
	TestBoard board({"e...", "f...", "B..."});
	Hut* hut = AddHut(Cell(2, 0));
	// Adding it filled one cell; placing it makes it take all four.
	hut->PlaceItem(hut->FindPlace(*Cell(2, 0)));
	EXPECT_EQ(Rows(4, 3), "E.WW/D.WW/C...");
	Drop(Cell(2, 0), Cell(0, 0));
	EXPECT_EQ(Rows(2, 2), "WW/WW");
	// The hut is counted once for each of its four cells, and the egg, the daisy and the sack make
	// three more.
	EXPECT_EQ(AreaManager::Instance()->GetAllItems().size(), 4 + 3);
	// The first would cover the sack that can't be moved, the second reaches beyond the last
	// column, and the third is no cell at all.
	for (BaseCell* refused : {Cell(0, 1), Cell(3, 0), static_cast<BaseCell*>(nullptr)}) {
		Drop(Cell(0, 0), refused);
		EXPECT_EQ(Rows(2, 2), "WW/WW");
	}
}

TEST(DropRules, ABuildingNeedsRoomForAllWhomItPushesAway) {
	TestBoard board({".fe", "fee", "..."});
	Hut* hut = AddHut(Cell(0, 0));
	// Three items stand in the way and exactly three cells are free, those of the last row. The
	// coin takes one of them, and then there is no place.
	EXPECT_EQ(hut->FindPlace(*Cell(0, 0)).size(), 4);
	Cell(0, 2)->AddItem(ItemIDConstant::Coin, 0);
	EXPECT_EQ(hut->FindPlace(*Cell(0, 0)).size(), 0);
}

TEST(DropRules, ABuildingTakesOnlyWorkers) {
	TestBoard board({"....", "....", "e..."});
	Hut* hut = AddHut(Cell(0, 0));
	hut->PlaceItem(hut->FindPlace(*Cell(0, 0)));
	// Not the hut's own cell but one that it covers, which counts as dropping onto the hut.
	Drop(Cell(0, 2), Cell(1, 1));
	EXPECT_EQ(Rows(4, 3), "WW../WW../E...");
	BaseItem* worker = Cell(0, 2)->Item();
	worker->itemID = ItemIDConstant::InstantWorker;
	Drop(Cell(0, 2), Cell(1, 1));
	EXPECT_FALSE(Cell(0, 2)->HasItem());
}

TEST(DropRules, ABuildingIsHeldBeforeItMoves) {
	TestBoard board({"....", "....", "....", "...."});
	Hut* hut = AddHut(Cell(0, 0));
	hut->PlaceItem(hut->FindPlace(*Cell(0, 0)));
	board.game->Run(1);
	// A swipe means the view.
	board.game->Drag(Cell(0, 0)->Object(), Cell(2, 0)->Object(), 1);
	board.game->Run(1);
	EXPECT_EQ(hut->MyCell(), Cell(0, 0));
	// Held for 0.6 seconds before it moves, the same way now carries the hut.
	board.game->Press(Cell(0, 0)->Object());
	board.game->Run(0.6f);
	board.game->MoveTo(Cell(2, 0)->Object(), 0.3f);
	board.game->Release();
	EXPECT_EQ(hut->MyCell(), Cell(2, 0));
}
