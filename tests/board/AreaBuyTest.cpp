/*
 * Checks two views on small boards drawn as text: the sale of an area for gems and the guide to
 * more keys. AddViews must follow the creation of the board, and the game has to run after a click
 * before a button can be tapped.
 */
#include "TestBoard.h"

#include "board/cells/HowToGetKeysView.h"
#include "board/cells/MapGemsBuyView.h"
#include "framework/GameplayUIManager.h"

#include <gtest/gtest.h>

static void AddViews() {
	NewObject("BoardViews", [](SceneObject& canvas) {
		canvas.AddComponent<Canvas>(10);
		BaseView::Create<MapGemsBuyView>(canvas);
		BaseView::Create<HowToGetKeysView>(canvas);
		canvas.AddComponent<GameplayUIManager>();
	});
}

TEST(GemAreaUnlocker, SellsTheAreaOnceFromItsLevelOn) {
	AreaMap cay = TestBoard::Area(2, {0, 1}, {"e.."}, {{"gems", 30}, {"level", 4}});
	cay.kind = "GemAreaUnlocker";
	TestBoard board({TestBoard::Area(1, {0, 0}, {"..."}), cay});
	AddViews();
	Area& area = *AreaManager::Instance()->GetArea(2);
	area.LockAreaClick();
	board.game->Run(0.2f);
	EXPECT_TRUE(board.game->Shows("Unlock at level 4"));

	// Level values count from 0, so a value of 3 is the level 4 that the area asks for.
	DataManager::Level().SetValue(3);
	const auto buy = [&] {
		area.LockAreaClick();
		board.game->Run(1);
		board.game->Tap("BuyArea");
		board.game->Run(1);
	};
	// One gem short of the price of 30: the area stays locked and its popup stays open.
	DataManager::Gems().SetValue(29);
	buy();
	EXPECT_FALSE(area.IsAreaUnlock());
	DataManager::Gems().SetValue(50);
	// The open popup is used again without another click on the area. The 50 gems become 20.
	board.game->Tap("BuyArea");
	board.game->Run(1);
	EXPECT_TRUE(area.IsAreaUnlock());
	EXPECT_EQ(DataManager::Gems().Value(), 20);
	EXPECT_FALSE(TestBoard::Cell(0, 1)->IsBlock());
	area.LockAreaClick();
	board.game->Run(1);
	EXPECT_FALSE(board.game->IsVisible("BuyArea"));
}

TEST(HowToGetKeysView, ShowsTheFirstPlaceThatIsThere) {
	TestBoard board({"E....", "....f"});
	AddViews();
	// The places are tried in order. No keys lie on this board, so the search has to go on to
	// something that does.
	AreaManager::Instance()->keyHelp.collect = FindAction::Create(Json::parse(
			R"([{"kind": "FindItemWithIdAndLevelQuest", "items": ["Keys 0", "Flowers 0"]}, {"kind": "FindMergeableItem"}])"));
	GameplayUIManager::Instance()->ShowView<HowToGetKeysView>();
	board.game->Run(1);
	board.game->Tap("Collect");
	board.game->Run(1);
	EXPECT_FALSE(board.game->IsVisible("Collect"));
	EXPECT_TRUE(board.game->IsVisible("Pointer"));
}
