// Castles and mines on the real board, with a finger.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/app/HeadlessGame.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/CastleItems.h"
#include "production/mines/MineFactory.h"

#include <gtest/gtest.h>

struct CastleScreenTest : testing::Test {
	HeadlessGame game{StartGame};

	// The tests reach castles and items through instances of the running game, so the board has to
	// be there first.
	void SetUp() override { WaitForBoard(game); }
	static CastleBeauty* Castle(int id) { return CastleAndMineHelper::Instance()->GetCastle(id); }
};

TEST_F(CastleScreenTest, EachHasItsPlace) {
	const ResourceManager& resources = *ResourceManager::Instance();
	// The highest level is a castle too, hence the <=. A castle's id is its level in the chain of
	// castle items.
	for (int id = 0; id <= resources.GetItemMaxLevel(ItemIDConstant::Castle); ++id) {
		ASSERT_TRUE(Castle(id));
		EXPECT_EQ(Castle(id)->Cells().size(), 4u);
		EXPECT_TRUE(resources.HasItem(Castle(id)->PutItemID(), Castle(id)->PutItemLevel()));
		// Each star's reward text must yield at least one thing when drawn.
		for (const CastleStarConfig& star : Castle(id)->Config().stars)
			EXPECT_FALSE(RewardData::Draw(star.reward).empty()) << star.reward;
	}
	for (int id = 0; id <= resources.GetItemMaxLevel(ItemIDConstant::Mine); ++id)
		EXPECT_TRUE(CastleAndMineHelper::Instance()->GetMine(id));
	EXPECT_FALSE(Castle(0)->IsCellsBlock());
}

TEST_F(CastleScreenTest, TowersAreDroppedInAndTheRuinExplainsItself) {
	CastleBeauty& castle = *Castle(0);
	BaseCell* free = castle.MyCell()->myArea->FindNearestEmpty(castle.MyCell());
	// The drag below aims at canvas positions, so the castle has to be in view before they are
	// worked out.
	CameraMovement::Instance()->SetCameraPosition(castle.MyCell()->Position());
	game.Run(1);
	const BoardCamera& camera = BoardCamera::Main();
	// The canvas counts downwards, so the wall lies above the foot by subtraction: at 100 canvas
	// units per world unit, 1.3 units up are 130 less.
	const Vec2 foot = camera.WorldToCanvas(castle.Object().WorldPosition()), wall = foot - Vec2{0, 1.3f * camera.CanvasUnitsPerWorldUnit()};
	for (const Vec2 place : {foot, wall}) {
		// The last argument puts the part there ready, with no work left to do on it.
		free->AddItem(castle.PutItemID(), castle.PutItemLevel(), {}, {}, 0, true);
		game.Run(1);
		game.Drag(free->Object(), place, 0.5f);
		game.Run(1);
		EXPECT_FALSE(free->HasItem());
	}
	// Counts what is still missing: of three parts two went in, so 1 is left here while the castle
	// shows 2/3.
	EXPECT_EQ(castle.BuildingCount(), 1);

	game.Tap(wall);
	game.Run(1);
	EXPECT_TRUE(game.Shows("Meadow Manor"));
	EXPECT_TRUE(game.Shows("2/3"));
}

TEST_F(CastleScreenTest, TheRegistryKnowsHowFarThePlayerIs) {
	const CastleAndMineHelper& castles = *CastleAndMineHelper::Instance();
	const int first = Castle(0)->PutItemID(), second = Castle(1)->PutItemID();
	EXPECT_EQ(castles.GetCurrentCastleItemId(), first);
	EXPECT_TRUE(castles.GetBuildedCastleItemIds().empty());

	// Starts from the castle's own record and changes only what makes it finished: no part is
	// missing, and it has been built once. The restart then reads it like any stored castle.
	Json record = Castle(0)->GetSaveData();
	record["BuildingCount"] = 0;
	record["IsFirstTimeConstructed"] = true;
	DataManager::Instance()->SaveEntry("castleData", "0", record);
	game.Restart();
	WaitForBoard(game);
	const CastleAndMineHelper& later = *CastleAndMineHelper::Instance();
	EXPECT_EQ(later.GetBuildedCastleItemIds(), std::vector{first});
	// With the first castle built, the second is the current one, and the chest and the planter
	// follow it.
	EXPECT_EQ(later.GetCurrentCastleItemId(), second);
	EXPECT_EQ(later.GetCurrentCastleChestID(), CastleItems::chests.at(second));
	EXPECT_EQ(CastleItems::currentPlanter, CastleItems::planters.at(second));
}
