/*
 * Plays fingers and the mouse wheel into a headless game and checks where the board camera ends
 * up. Each test starts from a new three by three board with an item in its middle and with wide
 * camera bounds. Most of them note which ground lies under a canvas point, make a gesture, let the
 * game run, and compare the ground or the camera's place with what they noted. The camera is one
 * shared instance, so the order of steps within a test matters.
 */
#include "TestBoard.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/ItemMovementHelper.h"
#include "engine/app/Input.h"
#include "engine/draw/BoardCamera.h"

#include <gtest/gtest.h>

struct CameraMovementTest : testing::Test {
	TestBoard board{"...", ".e.", "..."};
	// Members are initialised in the order they are declared, so board has to come before game,
	// and game before middle.
	HeadlessGame& game = *board.game;
	const Vec2 middle = game.engine->CanvasSize() / 2;

	CameraMovementTest() { SetBounds(); }
	void SetBounds() {
		Camera().SetBounds({{-20, 0, -20}, {20, 0, 20}, {-20, 0, 20}, {20, 0, -20}});
	}
	// Asked anew on each call, because the last test restarts the game and then waits for an
	// instance; a kept reference could outlive its camera.
	static CameraMovement& Camera() { return *CameraMovement::Instance(); }
	static Vec3 Ground(Vec2 point) { return BoardCamera::Main().CanvasToGround(point); }
};

TEST_F(CameraMovementTest, TheGroundFollowsTheFingerAndAFlickFlingsIt) {
	// From beside the item in the middle.
	const Vec2 from = middle + Vec2{0, 500}, to = from + Vec2{200, -100};
	const Vec3 held = Ground(from);
	game.Press(from);
	game.MoveTo(to, 0.2f);
	// The finger rests for half a second, so the release that follows carries no speed.
	game.Run(0.5f);
	EXPECT_LT(Distance(Ground(to), held), 0.05f);

	game.Release();
	const Vec3 rested = Camera().Position();
	game.Run(0.5f);
	EXPECT_LT(Distance(Camera().Position(), rested), 0.05f) << "a finger that rested flings nothing";

	game.Drag(from, to, 0.1f);
	const Vec3 flung = Camera().Position();
	game.Run(1);
	EXPECT_GT(Distance(Camera().Position(), flung), 0.3f);
}

// Where frames are long, it moves and ends within one.
TEST_F(CameraMovementTest, TheQuickestFlickMovesTheGround) {
	const Vec2 from = middle + Vec2{0, 500};
	const Vec3 start = Camera().Position();
	// Input is fed directly here, so that the move and the release both fall between two frames of
	// 0.05 seconds.
	Input::Press(0, from);
	game.engine->Frame(0.05f);
	Input::Move(0, from + Vec2{200, 0});
	Input::Release(0, from + Vec2{200, 0});
	game.engine->Frame(0.05f);
	game.Run(1);
	EXPECT_GT(Distance(Camera().Position(), start), 1);
}

TEST_F(CameraMovementTest, TwoFingersAndTheWheelZoomAroundTheirPlace) {
	const Vec2 place = middle + Vec2{150, 400};
	const Vec3 held = Ground(place);
	const float zoom = Camera().Zoom();
	game.Press(place - Vec2{200, 0}, 0);
	game.Press(place + Vec2{200, 0}, 1);
	// The fingers close in from 200 to 160 on each side, one after the other, so the zoom grows by
	// 200 / 160 = 1.25 while their middle ends at place again.
	game.MoveTo(place - Vec2{160, 0}, 0.1f, 0);
	game.MoveTo(place + Vec2{160, 0}, 0.1f, 1);
	game.Run(0.5f);
	EXPECT_NEAR(Camera().Zoom(), zoom * 200 / 160, 0.01f);
	EXPECT_LT(Distance(Ground(place), held), 0.05f);
	game.Release(0);
	game.Release(1);

	Input::Move(0, place);
	Input::TurnWheel(3);
	game.Run(1);
	EXPECT_LT(Camera().Zoom(), zoom);
	EXPECT_LT(Distance(Ground(place), held), 0.05f);
	// Far more than the range holds: the zoom must stop exactly at its upper limit.
	Input::TurnWheel(-1000);
	game.Run(1);
	EXPECT_EQ(Camera().Zoom(), Camera().minMaxZoom.y);
}

// Boards are full of items: a pinch often begins on one.
TEST_F(CameraMovementTest, ASecondFingerTurnsATouchedItemIntoAPinchButNotADraggedOne) {
	const float zoom = Camera().Zoom();
	const Vec2 item = BoardCamera::Main().WorldToCanvas(TestBoard::Cell(1, 1)->Position());
	// The dragged item goes first: the pinch of the second pass lowers the zoom, and the first
	// pass must find it no lower than at the start.
	for (bool drags : {true, false}) {
		game.Press(item);
		if (drags)
			game.MoveTo(item + Vec2{150, 0}, 0.2f);
		game.Press(item + Vec2{300, 300}, 1);
		EXPECT_EQ(ItemMovementHelper::Instance()->IsItemPicked(), drags);
		game.MoveTo(item + Vec2{400, 400}, 0.2f, 1);
		EXPECT_EQ(Camera().Zoom() < zoom, !drags);
		// Back over its own cell before the finger lifts, so that the next pass finds the item
		// there.
		game.MoveTo(item);
		game.Release(0);
		game.Release(1);
		game.Run(1);
	}
}

TEST_F(CameraMovementTest, HoldsStillForAnItemExceptAtTheEdge) {
	const Vec3 start = Camera().Position();
	game.Press(TestBoard::Cell(1, 1)->Object());
	game.MoveTo(middle + Vec2{200, 200}, 0.3f);
	EXPECT_EQ(Camera().Position(), start);
	game.MoveTo(Vec2{middle.x * 2 - 20, middle.y}, 0.3f);
	game.Run(1);
	const Vec3 way = Camera().Position() - start;
	EXPECT_GT(way.Dot(BoardCamera::Main().Right()), 1);
	game.Release();
	game.Run(1);

	// Now the item stands at the edge, and is picked up there.
	Camera().SetCameraPosition(TestBoard::Cell(1, 1)->Position() + BoardCamera::Main().Right() * 4);
	game.Run(1);
	const Vec3 end = Camera().Position();
	game.Press(TestBoard::Cell(1, 1)->Object());
	EXPECT_TRUE(ItemMovementHelper::Instance()->IsItemPicked());
	game.Run(0.5f);
	EXPECT_EQ(Camera().Position(), end);
	game.MoveTo(Vec2{5, middle.y}, 0.5f);
	EXPECT_NE(Camera().Position(), end);
}

TEST_F(CameraMovementTest, StaysWithinTheBoardAndIsFoundWhereItWas) {
	bool arrived = false;
	// The target lies outside the bounds, so x ends at 20 instead of 100, while z stays 3.
	Camera().SetCameraPosition({100, 0, 3}, [&arrived] { arrived = true; });
	game.Run(0.6f);
	EXPECT_TRUE(arrived);
	EXPECT_EQ(Camera().Position(), Vec3(20, 0, 3));

	Camera().SetBounds({{-3, 0, -3}, {1, 0, 1}, {-3, 0, 1}, {1, 0, -3}});
	Camera().SetCameraPosition({1, 0, -1});
	Camera().SetZoom(7);
	game.Run(1);
	Camera().lockCamera = true;
	game.engine->Pause(true);
	game.Restart({}, true);
	game.RunUntil([] { return CameraMovement::Instance(); });
	EXPECT_EQ(Camera().Zoom(), 7);
	EXPECT_TRUE(Camera().lockCamera);
	// With 20 units of room again, an unchanged x is owed to the lock and not to the bounds.
	SetBounds();
	game.Drag(middle, middle + Vec2{200, 0});
	EXPECT_EQ(Camera().Position().x, 1) << "a locked camera is deaf";
}
