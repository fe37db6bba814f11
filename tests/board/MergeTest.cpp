/*
 * Lets items go over others of their kind and checks what the group turns into, what is left over,
 * and which events, deeds and payments follow. The tests go through the switch and merge helper,
 * the same entry a dropped item uses, except the last, which merges through a popup. Counts are
 * read back from the area manager, and the first test repeats them after a restart to see that the
 * result was saved. The special cases are characters and complete decorations, which may stand on
 * the board once.
 */
#include "TestBoard.h"
#include "board/Deeds.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/hands/MergePopup.h"
#include "framework/Constant.h"

#include <gtest/gtest.h>

static int Eggs() { return ResourceManager::Instance()->FindItem("Eggs 0")->id; }

static int Count(int itemId, int level) {
	return int(AreaManager::Instance()->GetSameTypeMergebleItemCell(itemId, level).size());
}

// Lets the item of the first cell go over the second one.
static void Drop(BaseCell* from, BaseCell* to) {
	ItemSwitchAndMergeHelper::Instance()->CheckForSwitchOrMerge(from, to);
}

// Checks timing as well as number. A merge counts if its cells still hold the old items of level 0
// when the event comes, an upgrade if the new item of level 1 is already in its cell.
struct Heard : Tracked {
	int merges = 0, upgrades = 0, merged = 0, made = 0;

	Heard() {
		ItemUpgradeManager::Instance()->onItemMerge.Add(this, [this](int, int level, const std::vector<BaseCell*>& cells) {
			merges += level == 0 && std::all_of(cells.begin(), cells.end(), [](BaseCell* cell) { return cell->Item()->Level() == 0; });
		});
		ItemUpgradeManager::Instance()->onItemUpgrade.Add(this, [this](int, int level, const std::vector<BaseCell*>& cells) {
			upgrades += level == 1 && cells.front()->Item()->Level() == 1;
		});
		Deeds::onDeed.Add(this, [this](const Deed& deed) {
			(deed.kind == Deed::ItemsMerged ? merged : made) += deed.count;
		});
	}
};

TEST(Merge, WhatAGroupBecomes) {
	struct Case {
		int size, made, kept;
	};
	// Eight become three with nothing left, as a five giving two and a three giving one. Seven
	// become two and leave one, as 3 + 3 + 1.
	for (const Case& c : {Case{3, 1, 0}, {4, 1, 1}, {5, 2, 0}, {6, 2, 0}, {7, 2, 1}, {8, 3, 0}, {9, 3, 0}, {10, 4, 0}, {12, 4, 1}}) {
		SCOPED_TRACE(c.size);
		// The last egg stands two rows down, with a row without cells between, so it joins the
		// group by the drop alone. For a size of 3 the rows are "ee", "" and "e".
		const std::string row(size_t(c.size) - 1, 'e');
		TestBoard board({row.c_str(), "", "e"});
		const Heard heard;
		BaseCell* target = TestBoard::Cell(1, 0);
		Drop(TestBoard::Cell(0, 2), target);
		EXPECT_EQ(Count(Eggs(), 1), c.made);
		EXPECT_EQ(Count(Eggs(), 0), c.kept);
		EXPECT_EQ(target->Item()->Level(), 1);
		EXPECT_EQ(heard.merges, 1);
		EXPECT_EQ(heard.upgrades, c.made);
		// The deed counts the whole group, including an item that is left over: with four eggs it
		// is 4, although one is kept.
		EXPECT_EQ(heard.merged, c.size);
		EXPECT_EQ(heard.made, c.made);
		// After a restart the counts come from the saved board.
		board.Restart();
		EXPECT_EQ(Count(Eggs(), 1), c.made);
		EXPECT_EQ(Count(Eggs(), 0), c.kept);
	}
}

TEST(Merge, FiveGiveABonusAndEachNewItemPays) {
	TestBoard board({"....", "", "."});
	for (int column = 0; column < 4; ++column)
		ASSERT_TRUE(TestBoard::Cell(column, 0)->AddItem(Eggs(), 2));
	ASSERT_TRUE(TestBoard::Cell(0, 2)->AddItem(Eggs(), 2));
	const ItemConfig& made = *ResourceManager::Instance()->GetItemContainer(Eggs())->GetItemConfig(3);
	// The product is positive if both payments are, so neither check below can pass by adding
	// nothing.
	ASSERT_GT(made.mergeXp * made.mergeCoin, 0);
	const int xp = DataManager::XP().Value(), coins = DataManager::Coin().Value();
	Drop(TestBoard::Cell(0, 2), TestBoard::Cell(0, 0));
	// Five eggs of level 2 make two of level 3, and each of the two pays its own experience and
	// coins.
	EXPECT_EQ(DataManager::XP().Value(), xp + 2 * made.mergeXp);
	EXPECT_EQ(DataManager::Coin().Value(), coins + 2 * made.mergeCoin);
	board.game->RunUntil([&] { return board.game->Shows("Merge 5 BONUS !"); }, 2);
}

TEST(Merge, EachCharacterComesOnce) {
	TestBoard board({"....", "...."});
	// Gives the characters a plain item class for this test, so that the merge has something to
	// make.
	ItemKinds::Register<BaseItem>("Character");
	const int things = ResourceManager::Instance()->FindItem("Clover's Things 0")->id;
	const int last = ResourceManager::Instance()->GetItemMaxLevel(things);
	int merges = 0;
	Heard listener;
	// The counter in Heard takes merges of level 0 alone, so these of the last level need one of
	// their own. The listener serves as owner of the callback.
	ItemUpgradeManager::Instance()->onItemMerge.Add(&listener, [&merges](int, int, const std::vector<BaseCell*>&) { ++merges; });
	// Both rounds expect one character. The first merge makes it, and the second finds it on the
	// board and must not add another.
	for (int found : {1, 1}) {
		for (int column = 1; column < 4; ++column)
			ASSERT_TRUE(TestBoard::Cell(column, 1)->AddItem(things, last));
		Drop(TestBoard::Cell(3, 1), TestBoard::Cell(1, 1));
		EXPECT_EQ(AreaManager::Instance()->FindItemCell(things, last).size(), 0);
		EXPECT_EQ(AreaManager::Instance()->FindItemCell(ItemIDConstant::Character, 0).size(), found);
		// Clears the target cell so that the next round can place its three things again.
		if (TestBoard::Cell(1, 1)->HasItem())
			Drop(TestBoard::Cell(1, 1), TestBoard::Cell(0, 0));
	}
	EXPECT_EQ(merges, 2);
	// What nobody needs any more is worth something.
	EXPECT_EQ(AreaManager::Instance()->GetItemsWithItemId(ItemIDConstant::Coin, true).size(), 3u);
}

TEST(Merge, ACompleteDecorationStandsOnce) {
	TestBoard board({"....."});
	const int animals = ResourceManager::Instance()->FindItem("Meadow Animals 0")->id;
	const int last = ResourceManager::Instance()->GetItemMaxLevel(animals);
	for (int column = 0; column < 5; ++column)
		TestBoard::Cell(column, 0)->AddItem(animals, last - 1);
	// Five of the step before the last would usually make two. A finished decoration may stand
	// once, so one appears and all five pieces are used up.
	Drop(TestBoard::Cell(0, 0), TestBoard::Cell(1, 0));
	EXPECT_EQ(Count(animals, last - 1), 0);
	EXPECT_EQ(AreaManager::Instance()->FindItemCell(animals, last).size(), 1);
}

TEST(Merge, NothingIsGivenAwayForWhatCannotBeMade) {
	TestBoard board({"...."});
	// A null entry means that no character can be made. The merge must then leave all three things
	// where they are.
	ItemKinds::Register("Character", nullptr);
	const int things = ResourceManager::Instance()->FindItem("Clover's Things 0")->id;
	const int last = ResourceManager::Instance()->GetItemMaxLevel(things);
	for (int column = 0; column < 3; ++column)
		TestBoard::Cell(column, 0)->AddItem(things, last);
	Drop(TestBoard::Cell(0, 0), TestBoard::Cell(1, 0));
	EXPECT_EQ(Count(things, last), 3);
}

TEST(Merge, AllOfAKindAtOnce) {
	// Five eggs, none next to another. The popup gathers them wherever they stand, and five make
	// two.
	TestBoard board({"e.e.e", ".....", "..e.e"});
	MergePopup* popup = nullptr;
	NewObject("Popups", [&popup](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		popup = BaseView::Create<MergePopup>(canvas);
	});
	popup->Show(*TestBoard::Cell(0, 0)->Item());
	board.game->Run(1);
	board.game->Tap("Merge");
	board.game->Run(1);
	EXPECT_EQ(Count(Eggs(), 0), 0);
	EXPECT_EQ(Count(Eggs(), 1), 2);
	EXPECT_FALSE(popup->IsActive());
}
