// A friend's first meal on the real board.
#include "app/PlayAlone.h"
#include "app/StartGame.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "engine/app/HeadlessGame.h"
#include "framework/Constant.h"
#include "framework/views/BaseView.h"
#include "production/characters/Character.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/characters/RecipeConfig.h"
#include "production/characters/WishBubble.h"

#include <gtest/gtest.h>

// Plays a first cooking order through taps. A character is added to a free cell and its recipe
// read, then the crop for its first ingredient is tapped, and after it the ingredient itself. The
// order window then makes up for what is lacking with an ad, and the dish is hurried and served.
// Each tap needs the state that the one before left behind, so their order matters.
TEST(Kitchen, TheFirstWishGrowsOnTheFirstLandAndAVideoBringsTheRest) {
	HeadlessGame game(StartGame);
	WaitForBoard(game);
	const auto tap = [&](const HeadlessGame::Place& place) {
		// She has a lot to say when she is found.
		while (game.IsVisible("Skip")) {
			game.Tap("Skip");
			game.Run(1.2f);
		}
		game.Tap(place);
		game.Run(1.2f);
	};
	const auto tapOn = [&](BaseCell* cell) {
		// The cell may lie outside the view, so the camera goes there first and gets a second
		// before the tap.
		CameraMovement::Instance()->SetCameraPosition(cell->Position());
		game.Run(1);
		tap(cell->Object());
	};
	AreaManager& board = *AreaManager::Instance();
	std::vector<BaseCell*> cells = board.GetUnlockCell();
	BaseCell* home = *std::find_if(cells.begin(), cells.end(), [](const BaseCell* cell) { return cell->IsEmpty() && !cell->IsBlock(); });
	home->AddItem(ItemIDConstant::Character, 0);
	// Friends have much to say when somebody new comes.
	for (int i = 0; i < 8; ++i) {
		game.Run(1);
		// One window is closed per second, from the back of the list, as more may open meanwhile.
		if (!BaseView::openView.empty())
			BaseView::openView.back()->Hide();
	}
	auto* friendly = static_cast<Character*>(home->Item());
	ASSERT_TRUE(friendly->Recipe());
	const auto [ingredient, count] = *friendly->Recipe()->ingredients.begin();

	const CropLine& line = *IngredientAndRecipeHelper::Instance()->LineOf(ingredient);
	tapOn(board.GetItemsWithItemId(line.cropId, false).at(0));
	tapOn(board.FindItemCell(ingredient, 0).at(0));
	const int held = IngredientAndRecipeHelper::GetIngredientSize(ingredient);
	// The stock must be neither empty nor enough: this shortage is what makes Cook lead to
	// IngredientsBuyView and its ad.
	EXPECT_GT(held, 0);
	EXPECT_LT(held, count);

	tapOn(home);
	tap("OrderView/Close");
	tap(game.Find<WishBubble>()->Object());
	tap("OrderView/Cook");
	tap("IngredientsBuyView/AdButton");
	game.Run(6);
	tap("AdView/Thank you!");
	EXPECT_TRUE(friendly->IsItemInProgress());
	// Nothing is left over, so the ad added just the missing count - held.
	EXPECT_EQ(IngredientAndRecipeHelper::GetIngredientSize(ingredient), 0);
	tap("OrderView/Hurry");
	tap("OrderView/Serve");
	game.Run(1);
	EXPECT_EQ(board.FindItemCell(ItemIDConstant::Recipe, 0).size(), 1u);
}
