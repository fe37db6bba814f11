/*
 * Plays whole gestures on an item and checks what it hears, where it ends, and which cell a touch
 * means. The item is a spy that writes each call into one shared text before it passes it on, and
 * the fixture adds what the movement helper tells its listeners. So a single comparison covers
 * which calls came and in which order. The later tests look at touches on tall pictures and
 * bubbles, at how a held item follows the finger, and at a camera that must stop gliding under a
 * touch.
 */
#include "TestBoard.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/ItemMovement.h"
#include "board/hands/ItemMovementHelper.h"
#include "board/items/BaseItemPopup.h"
#include "engine/draw/BoardCamera.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/views/MessageView.h"

#include <gtest/gtest.h>

// Writes down what an item and the listeners hear.
static std::string heard;

struct Spy : BaseItem {
	bool canMove = true;
	bool CanMoveItem() const override { return canMove; }
	// The comma writes first and calls the base class second, so whatever that call sets off
	// stands later in the text.
	void OnItemPick() override { heard += "pick ", BaseItem::OnItemPick(); }
	void OnItemPut(BaseCell* cell) override { heard += "put ", BaseItem::OnItemPut(cell); }
	void OnHoldItem() override { heard += "hold ", BaseItem::OnHoldItem(); }
	void OnItemClicked() override { heard += "tap ", BaseItem::OnItemClicked(); }
};

struct GestureTest : testing::Test, Tracked {
	TestBoard board{".....", ".....", ".....", ".....", "....."};
	HeadlessGame& game = *board.game;
	BaseCell *cell = TestBoard::Cell(2, 2), *next = TestBoard::Cell(3, 2);
	// Becomes empty when the item goes, which one of the tests relies on.
	Ref<Spy> item;
	MessageView* view = nullptr;

	GestureTest() {
		NewObject("Views", [this](SceneObject& canvas) {
			canvas.AddComponent<Canvas>();
			view = BaseView::Create<MessageView>(canvas);
			canvas.AddComponent<GameplayUIManager>();
		});
		// Has to come before AddItem, so that the chest is made as a Spy.
		ItemKinds::Register<Spy>("ChestItem");
		cell->AddItem(ItemIDConstant::FreeChest, 0);
		item = dynamic_cast<Spy*>(cell->Item());
		// Lets the item arrive first; what was heard on the way is thrown away after that.
		game.Run(1);
		heard.clear();
		ItemMovementHelper* helper = ItemMovementHelper::Instance();
		// "pick" is what the item itself hears and "picked" what the listeners hear, so the text
		// shows that the item comes first.
		helper->onItemPick.Add(this, [](int, int, BaseCell*) { heard += "picked "; });
		helper->onItemPut.Add(this, [](int, int, BaseCell*) { heard += "dropped "; });
		helper->onItemLetGo.Add(this, [](int, int) { heard += "let go "; });
	}
};

TEST_F(GestureTest, WhatAnItemHears) {
	struct Case {
		const char* what;
		bool canMove;
		// Seconds between the press and whatever follows, be it a slide or the release.
		float rest;
		bool slides;
		const char* hears;
		bool moves;
	};
	for (const Case& c : {
				 // The times tell the gestures apart: 0.12 seconds make a tap, 0.5 pick the item
				 // up, and 1.1 make a long press. What can't be moved only knows the tap, even
				 // after 3 seconds.
				 Case{"a tap", true, 0.12f, false, "tap put ", false},
				 {"a quick slide", true, 0.12f, true, "put dropped ", true},
				 {"a slow touch", true, 0.5f, false, "pick picked put dropped let go ", false},
				 {"a drag", true, 0.5f, true, "pick picked put dropped let go ", true},
				 {"a long press", true, 1.1f, false, "pick picked hold let go ", false},
				 {"a tap on what can't be moved", false, 0.12f, false, "tap put ", false},
				 {"a long press on it", false, 3, false, "tap put ", false},
				 {"a swipe that begins on it", false, 0.12f, true, "", false},
		 }) {
		SCOPED_TRACE(c.what);
		heard.clear();
		item->canMove = c.canMove;
		game.Press(cell->Object());
		game.Run(c.rest);
		if (c.slides)
			game.MoveTo(next->Object());
		game.Release();
		// Time for the item to glide to its cell before its place is measured.
		game.Run(0.6f);
		EXPECT_EQ(heard, c.hears);
		EXPECT_EQ(item->MyCell(), c.moves ? next : cell);
		// Belonging to the right cell isn't enough: the item has to be seen there, too.
		EXPECT_LT(Distance(item->Object().WorldPosition(), item->MyCell()->Position()), 0.01f);
		// The item now lives in the other cell, and the next case starts from there.
		if (c.moves)
			std::swap(cell, next);
	}
}

// A view that opens, a second finger, input that is switched off: the item goes home, and the lifted finger drops nothing.
TEST_F(GestureTest, AnItemWhoseFingerIsTakenAwayGoesHome) {
	game.Press(cell->Object());
	game.MoveTo(next->Object(), 0.4f);
	// Makes sure that the item was really carried away, or going home would prove nothing.
	EXPECT_GT(Distance(item->Object().WorldPosition(), cell->Position()), 0.5f);
	view->Show();
	game.Run(1);
	EXPECT_FALSE(ItemMovementHelper::Instance()->IsAnyItemPicked());
	EXPECT_LT(Distance(item->Object().WorldPosition(), cell->Position()), 0.01f);
	// The finger is still over the next cell when it lifts, but it holds nothing any more.
	game.Release();
	view->Hide();
	game.Run(1);
	EXPECT_EQ(item->MyCell(), cell);
	EXPECT_EQ(heard, "pick picked let go ");
}

TEST_F(GestureTest, AnItemThatGoesWhileItIsHeldLeavesNothingBehind) {
	game.Press(cell->Object());
	game.MoveTo(next->Object(), 0.3f);
	// Taken from its cell in the middle of the drag, as other parts of the game could do.
	cell->RemoveItem();
	game.Run(1);
	EXPECT_FALSE(item);
	game.Release();
	EXPECT_FALSE(cell->HasItem() || next->HasItem());
	EXPECT_FALSE(ItemMovementHelper::Instance()->IsAnyItemPicked());
}

TEST_F(GestureTest, ATallItemCanBeTakenByItsHead) {
	// The y of the canvas grows downwards, so this is 70 above the item's foot.
	const Vec2 head = BoardCamera::Main().WorldToCanvas(cell->Position()) - Vec2{0, 70};
	// The ground under that point belongs to another cell. Without this, the tap would say nothing
	// about the picture.
	ASSERT_NE(AreaManager::Instance()->CellAt(BoardCamera::Main().CanvasToGround(head)), cell);
	game.Tap(head);
	EXPECT_EQ(heard, "tap put ");
	// One cell's step on the canvas. Added to the head, it must move the item by exactly one cell,
	// although the finger never points at the ground of either.
	const Vec2 way = BoardCamera::Main().WorldToCanvas(next->Position()) - BoardCamera::Main().WorldToCanvas(cell->Position());
	game.Drag(head, head + way, 0.3f);
	EXPECT_EQ(item->MyCell(), next);
}

// The pictures of tall items hide what stands behind them.
TEST_F(GestureTest, WhereAFrontPictureCoversTheFingerItIsMeant) {
	BaseCell* behind = TestBoard::Cell(3, 1);
	behind->AddItem(ItemIDConstant::Coin, 0);
	game.Run(1);
	const BoardCamera& camera = BoardCamera::Main();
	const float unit = camera.CanvasUnitsPerWorldUnit();
	// High above the foot of the front item, where its picture hides the coin behind it.
	game.Tap(camera.WorldToCanvas(cell->Position()) - Vec2{0, 0.7f * unit});
	EXPECT_EQ(heard, "tap put ");
	heard.clear();
	// Just above the coin's own foot the front item must hear nothing.
	game.Tap(camera.WorldToCanvas(behind->Position()) - Vec2{0, 0.1f * unit});
	EXPECT_EQ(heard, "");
}

// Whether the player aims with the finger or with the item that it holds up: neither falls short.
TEST_F(GestureTest, AnItemHeldByItsMiddleFallsWhereThePlayerAims) {
	const BoardCamera& camera = BoardCamera::Main();
	// The finger takes the item 40 above its foot and keeps that distance while it drags.
	const Vec2 home = camera.WorldToCanvas(cell->Position()), middle = home - Vec2{0, 40};
	BaseCell* nearer = TestBoard::Cell(1, 3);
	const Vec2 way = camera.WorldToCanvas(nearer->Position()) - home;
	// After "middle + way" the item's foot lies on the target and the finger 40 above it. After
	// "home + way" the finger is on the target and the item hangs 40 lower. Both must count.
	for (const auto& [what, end, target] : {std::tuple("half of the way isn't enough", middle + way * 0.55f, cell),
											std::tuple("the item lies over the place", middle + way, nearer),
											std::tuple("the finger does", home + way, nearer)}) {
		SCOPED_TRACE(what);
		game.Drag(middle, end, 0.4f);
		game.Run(0.6f);
		EXPECT_EQ(item->MyCell(), target);
		// Carries it home, so that each case starts from the same cell.
		if (item->MyCell() != cell)
			game.Drag(item->MyCell()->Object(), cell->Object(), 0.4f);
		game.Run(0.6f);
	}
}

TEST_F(GestureTest, AHeldItemFollowsTheFinger) {
	const BoardCamera& camera = BoardCamera::Main();
	game.Press(cell->Object());
	game.Run(0.3f);
	// Parts of a cell's width: the item has to stay under the finger and must not jump from cell
	// to cell.
	for (const float part : {0.2f, 0.4f, 0.7f}) {
		const Vec3 place = Lerp(cell->Position(), next->Position(), part);
		game.MoveTo(camera.WorldToCanvas(place));
		game.Run(0.5f);
		EXPECT_LT(Distance(item->Object().WorldPosition(), place), 0.05f);
	}
	game.Release();
}

struct TestBubble : BaseItemPopup {
	void Build() override { AddBubble({120, 100}); }
};

// Bubbles reach over their neighbours: only what shows there is touched.
TEST_F(GestureTest, WhatLiesOnTopIsTouched) {
	auto* bubble = BaseItemPopup::Create<TestBubble>(item->Object(), 1);
	bubble->Show();
	BaseCell* behind = TestBoard::Cell(3, 1);
	behind->AddItem(ItemIDConstant::Coin, 0);
	auto* other = BaseItemPopup::Create<TestBubble>(behind->Item()->Object(), 0);
	other->Show();
	game.Run(1);
	const Frame& frame = Canvas::Place(bubble->Object());
	// The point is given in the bubble's own measure, half of its 120 across and 20 down, and
	// turned into a place on the canvas.
	EXPECT_EQ(ItemMovement::FindTouched(frame.placement * Vec2{60, 20}), cell) << "the one in front";
	other->Hide();
	bubble->Object().position.y = 0.2f;
	BaseCell* beside = TestBoard::Cell(3, 3);
	beside->AddItem(ItemIDConstant::Coin, 0);
	game.Run(1);
	const BoardCamera& camera = BoardCamera::Main();
	const Vec2 coin = camera.WorldToCanvas(beside->Position()) - Vec2{0, 20};
	// Shifts the bubble sideways until its right edge lies 8 canvas units left of the touched
	// point. With the edge at 500, the point at 540 and 80 canvas units to a world unit, that is
	// (540 - 8 - 500) / 80 = 0.4.
	bubble->Object().position += camera.Right() * ((coin.x - 8 - (Canvas::Place(bubble->Object()).placement * Vec2{120, 0}).x) / camera.CanvasUnitsPerWorldUnit());
	Canvas::Place(bubble->Object());
	EXPECT_EQ(ItemMovement::FindTouched(coin), beside) << "a bubble's margin takes no picture's touch";
}

// It was tapped a moment ago, and the view comes to show all of its popup.
TEST_F(GestureTest, TheViewStaysWhereSomethingIsDragged) {
	CameraMovement& camera = *CameraMovement::Instance();
	camera.SetBounds({{-20, 0, -20}, {-20, 0, 20}, {20, 0, -20}, {20, 0, 20}});
	// So far to the right that the item stands near the left side, and the view has to glide to
	// show the popup.
	camera.SetCameraPosition(cell->Position() + BoardCamera::Main().Right() * 4.2f);
	game.Run(1);
	BaseItemPopup::Create<TestBubble>(item->Object(), 1)->Show();
	const Vec3 before = camera.Position();
	game.Run(0.3f);
	const Vec3 gliding = camera.Position();
	// The view must already be on its way, or standing still later would show nothing.
	EXPECT_GT(Distance(gliding, before), 0.01f);
	game.Press(cell->Object());
	// The press gets its frame before the place is noted; from then on the view may not move.
	game.Run();
	const Vec3 pressed = camera.Position();
	game.Run(0.6f);
	EXPECT_LT(Distance(camera.Position(), pressed), 0.001f);
	game.Release();
}
