/*
 * Lets a flying creature cross a three-cell board and checks the ways it can end: tapped for its
 * reward, kept in the air because the board is full, or lost beyond the edge. The fixture fixes
 * the reward to an egg and counts the deeds and the two outcomes of onGone. Touch points are
 * worked out anew from its current position, since it moves between steps.
 */
#include "TestBoard.h"
#include "board/Deeds.h"
#include "board/hands/Pixi.h"
#include "engine/draw/BoardCamera.h"

#include <gtest/gtest.h>

struct PixiTest : testing::Test, Tracked {
	TestBoard board{"e.."};
	HeadlessGame& game = *board.game;
	// Read from the board's own egg, so the board must be declared before this member.
	const int eggs = TestBoard::Cell(0, 0)->Item()->MyItemID();
	Ref<Pixi> pixi;
	int collected = 0, missed = 0, deeds = 0;

	PixiTest() {
		Deeds::onDeed.Add(this, [this](const Deed& deed) { deeds += deed.kind == Deed::PixieCollected; });
		NewObject("Pixi", [this](SceneObject& object) {
			object.position = {-2, 0, 0};
			pixi = object.AddComponent<Pixi>();
		});
		pixi->findReward = [this] { return RewardConfig{.itemID = eggs}; };
		pixi->onGone.Add(this, [this](Pixi*, bool isCollected) { ++(isCollected ? collected : missed); });
	}
	// Where it is seen.
	Vec2 Place() const { return BoardCamera::Main().WorldToCanvas(pixi->Object().position + Vec3{0, pixi->touchHeight, 0}); }
};

TEST_F(PixiTest, ATapBringsItsRewardToTheBoard) {
	game.Tap(Place());
	// The reference turns empty once the creature is gone, which the tests use as the sign of its
	// end.
	EXPECT_FALSE(pixi);
	EXPECT_EQ(AreaManager::Instance()->FindItemCell(eggs, 0).size(), 2);
	EXPECT_EQ(collected, 1);
	EXPECT_EQ(deeds, 1);
}

TEST_F(PixiTest, ItFliesOnWhileTheBoardIsFullAndCanBeMoved) {
	// Eggs of level 1 fill the two free cells, so the reward finds no room.
	TestBoard::Cell(1, 0)->AddItem(eggs, 1);
	TestBoard::Cell(2, 0)->AddItem(eggs, 1);
	game.Tap(Place());
	ASSERT_TRUE(pixi);
	EXPECT_TRUE(game.Shows("Area is Full"));
	EXPECT_EQ(deeds, 0);

	const Vec3 before = pixi->Object().position;
	game.Press(Place());
	game.Run(1);
	EXPECT_LT(Distance(pixi->Object().position, before), 0.05f) << "it holds still in the hand";
	game.MoveTo(Place() + Vec2{0, 300}, 0.1f);
	game.Release();
	EXPECT_GT(Distance(pixi->Object().position, before), 1);
}

TEST_F(PixiTest, OnceBeyondTheBoardItIsLost) {
	game.Run(5);
	ASSERT_TRUE(pixi);
	BaseView::isViewOpen = true;
	const Vec3 before = pixi->Object().position;
	game.Run(1);
	EXPECT_EQ(pixi->Object().position, before) << "it waits while a view is open";
	// The flag is static and shared by all views. Left set, it would keep the creature waiting and
	// the next step would run out of time.
	BaseView::isViewOpen = false;
	game.RunUntil([this] { return !pixi; }, 30);
	EXPECT_EQ(missed, 1);
}
