/*
 * Drags a shovel button onto cells and checks when the player is asked before an item is removed,
 * and what the answer does. The button resets the shovel on touch down and switches removing on
 * while dragged, and the helper and its confirmation view do the rest.
 */
#include "TestBoard.h"
#include "board/hands/ItemRemoveHelper.h"
#include "board/hands/RemoveConformationView.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"

#include <gtest/gtest.h>

// The shovel's button as the top bar has it.
struct ItemRemoveHelperTest : testing::Test, Tracked {
	TestBoard board{"e.f", "~B."};
	HeadlessGame& game = *board.game;
	BaseView* question = nullptr;

	ItemRemoveHelperTest() {
		NewObject("Hud", [this](SceneObject& canvas) {
			canvas.AddComponent<Canvas>();
			Ui(canvas).ClickArea().At(Anchor::Bottom, {0, -100}).Named("Shovel").Do([this](ClickArea& area) {
				area.onDown.Add(this, [](const Touch&) { ItemRemoveHelper::Instance()->ResetShovelPosition(); });
				area.onDrag.Add(this, [](const Touch&) { ItemRemoveHelper::Instance()->SetEnableRemove(true); });
			});
			question = BaseView::Create<RemoveConformationView>(canvas);
			canvas.AddComponent<GameplayUIManager>();
		});
		game.Run();
	}
	// Answers whether the player is asked.
	bool Dig(BaseCell* cell) {
		// The drag has to start on the button, since its down and drag handlers prepare the
		// helper. Half a second after the drop removing must be off again, whether or not the
		// player is asked.
		game.Drag("Shovel", cell->Object(), 0.3f);
		game.Run(0.5f);
		EXPECT_FALSE(ItemRemoveHelper::Instance()->IsRemoveEnable());
		return question->IsActive();
	}
};

TEST_F(ItemRemoveHelperTest, TakesAwayWhatThePlayerReallyWantsToLose) {
	// Cells are addressed by column, then row, so (1, 1) is the B in the second string.
	BaseCell *egg = TestBoard::Cell(0, 0), *blocker = TestBoard::Cell(1, 1), *empty = TestBoard::Cell(1, 0);
	EXPECT_FALSE(Dig(blocker));
	EXPECT_FALSE(Dig(empty));
	EXPECT_TRUE(Dig(egg));
	game.Tap("No");
	game.Run(0.5f);
	EXPECT_TRUE(egg->HasItem());
	EXPECT_TRUE(Dig(egg));
	game.Tap("Yes");
	EXPECT_FALSE(egg->HasItem());
	game.Run(0.5f);

	// Something else has come there before the answer.
	BaseCell* flower = TestBoard::Cell(2, 0);
	EXPECT_TRUE(Dig(flower));
	// The same kind of item replaces the flower at level 1 while the question is open. Yes was
	// meant for the old item, so the new one must survive it.
	flower->RemoveAndCreteItem(flower->Item()->MyItemID(), 1, false);
	game.Tap("Yes");
	EXPECT_TRUE(flower->HasItem());
}
