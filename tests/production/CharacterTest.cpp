/*
 * Merges three things of the highest level into a character, then restarts the game to see that it
 * still stands in its cell and counts as discovered.
 */
#include "../board/TestBoard.h"

#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "production/ProductionKinds.h"

#include <gtest/gtest.h>

TEST(Character, IsFoundByMergingWhatBelongsToItAndStays) {
	const auto start = [](SceneObject&) { RegisterProductionKinds(); };
	TestBoard board({"...."}, start);
	const int things = ResourceManager::Instance()->FindItem("Clover's Things 0")->id;
	const int top = ResourceManager::Instance()->GetItemMaxLevel(things);
	// Columns 0 and 1 touch, column 3 stands apart behind the empty column 2. The drag onto column
	// 1 below is what brings the third one to them.
	for (int column : {0, 1, 3})
		TestBoard::Cell(column, 0)->AddItem(things, top);
	board.game->Run(2);

	board.game->Drag(TestBoard::Cell(3, 0)->Object(), TestBoard::Cell(1, 0)->Object(), 0.4f);
	board.game->Run(2);
	BaseItem* friendly = TestBoard::Cell(1, 0)->Item();
	ASSERT_TRUE(friendly);
	EXPECT_EQ(friendly->MyItemID(), ItemIDConstant::Character);
	EXPECT_FALSE(friendly->CanMergeItem());
	EXPECT_TRUE(friendly->irremovable);

	board.Restart();
	ASSERT_TRUE(TestBoard::Cell(1, 0)->HasItem());
	EXPECT_EQ(TestBoard::Cell(1, 0)->Item()->MyItemID(), ItemIDConstant::Character);
	EXPECT_TRUE(GameMode::Current().record->discovery.IsItemDiscovered(ItemIDConstant::Character, 0));
}
