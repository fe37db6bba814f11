/*
 * Moves and zooms the view of the board by fingers, wheel, a dragged item or a call from
 * elsewhere. These change position and zoom; Apply, at the end of each frame, holds the position
 * within the bounds and hands both to the BoardCamera. While a tween from SetCameraPosition runs,
 * or the camera is locked, fingers and wheel are ignored. Position, zoom and lock are stored on
 * pause, on destruction and when such a tween ends.
 */
#include "board/hands/CameraMovement.h"

#include "board/hands/InputManager.h"
#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/draw/BoardCamera.h"
#include "engine/store/Json.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputHold.h"
#include "engine/ui/UiEvents.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"

// The same for all scenes, while position and zoom are kept per scene.
static constexpr const char* lockKey = "LockCamera";
// Parts of the way per second: how closely the ground follows the finger, and how fast a fling dies.
static constexpr float followRate = 15, flingDrag = 6;
static constexpr float wheelStep = 0.16f, wheelRate = 12;
// How near to the edge of the canvas an item draws the view along, and how fast at the very edge.
static constexpr float edgeSide = 130, edgeTop = 300, edgeBottom = 260, edgeRate = 3;

static std::string PositionKey() { return SceneManager::CurrentScene() + "CameraPosition"; }
static std::string ZoomKey() { return SceneManager::CurrentScene() + "CameraZoom"; }

void CameraMovement::SetBounds(const std::vector<Vec3>& places) {
	if (places.empty())
		return;
	minBounds = maxBounds = places.front();
	minDiagonal = maxDiagonal = {minBounds.x + minBounds.z, minBounds.x - minBounds.z};
	for (const Vec3 place : places) {
		const Vec2 diagonal{place.x + place.z, place.x - place.z};
		minBounds = {std::min(minBounds.x, place.x), 0, std::min(minBounds.z, place.z)};
		maxBounds = {std::max(maxBounds.x, place.x), 0, std::max(maxBounds.z, place.z)};
		minDiagonal = {std::min(minDiagonal.x, diagonal.x), std::min(minDiagonal.y, diagonal.y)};
		maxDiagonal = {std::max(maxDiagonal.x, diagonal.x), std::max(maxDiagonal.y, diagonal.y)};
	}
}

// The box alone would let the view into the empty corners of a board shaped like a diamond. With
// corners at 10 and -10 on both axes, (10, 10) has the sum 20, which is held to 10, and the
// difference 0: the result is (5, 5).
Vec3 CameraMovement::Inside(Vec3 place) const {
	place.x = std::clamp(place.x, minBounds.x, maxBounds.x);
	place.z = std::clamp(place.z, minBounds.z, maxBounds.z);
	const float sum = std::clamp(place.x + place.z, minDiagonal.x, maxDiagonal.x);
	const float difference = std::clamp(place.x - place.z, minDiagonal.y, maxDiagonal.y);
	return {(sum + difference) / 2, place.y, (sum - difference) / 2};
}

void CameraMovement::OnCreate() {
	Manager::OnCreate();
	position = FromText(PlayerPrefbsHelper::GetString(PositionKey()), startPosition);
	zoom = PlayerPrefbsHelper::GetFloat(ZoomKey(), startZoom);
	lockCamera = PlayerPrefbsHelper::GetInt(lockKey) == 1;
	Apply();
}

void CameraMovement::OnDestroy() {
	// A camera that is no longer the instance must not write over what is stored.
	if (Instance() == this)
		SaveCameraPosition();
	Manager::OnDestroy();
}

void CameraMovement::OnPause(bool paused) {
	if (paused)
		SaveCameraPosition();
}

void CameraMovement::SaveCameraPosition() const {
	PlayerPrefbsHelper::SetInt(lockKey, lockCamera);
	PlayerPrefbsHelper::SetString(PositionKey(), ToText(position));
	PlayerPrefbsHelper::SetFloat(ZoomKey(), zoom);
}

void CameraMovement::OnFrame() {
	const bool isHeld = isHandFull || InputManager::RaycastBlock() || InputHold::IsHeld(InputHold::Board) ||
						(InputManager::Instance() && !InputManager::Instance()->canMoveCamera);
	// Only a move for looks gives way to the hand; others aren't stopped by it.
	if (isHandFull && isMoveForLooks)
		move.Kill();
	if (!lockCamera && !move.IsRunning()) {
		if (isHeld) {
			// Forgotten, so that the next touch takes a new anchor and the ground doesn't jump.
			fingers.clear();
			speed = {};
		} else {
			FollowFingers();
			FollowWheel();
		}
		if (isHandFull)
			GlideAtEdge();
		else
			leastDepth = 1;
	}
	Apply();
}

void CameraMovement::FollowFingers() {
	std::vector<int> now;
	Vec2 middle, first;
	float apart = 0;
	for (const Touch& touch : Input::Touches()) {
		// The last way of a quick flick comes together with its end.
		if (touch.phase == Touch::Canceled || UiEvents::IsTouchTaken(touch.finger) || now.size() == 2)
			continue;
		now.push_back(touch.finger);
		apart = (touch.position - first).Length();
		middle = now.size() == 1 ? touch.position : (first + touch.position) / 2;
		first = touch.position;
	}

	const float seconds = Clock::FrameTime();
	if (now.empty()) {
		fingers.clear();
		position += speed * seconds;
		// Falls to about 55% in 0.1 seconds, whatever the frame rate.
		speed = speed * std::exp(-flingDrag * seconds);
		return;
	}
	// When a finger comes or goes, the middle jumps; a new anchor keeps the ground from jumping
	// with it.
	if (now != fingers) {
		fingers = now;
		anchor = BoardCamera::Main().CanvasToGround(middle);
		spread = apart;
	}
	if (now.size() == 2 && apart > 1) {
		// Fingers that go from 100 to 125 apart multiply the zoom by 0.8, and less zoom shows less
		// of the board.
		ZoomAt(middle, zoom * spread / apart);
		spread = apart;
	}
	speed = (anchor - BoardCamera::Main().CanvasToGround(middle)) * followRate;
	// Capped at 1/15 of a second, in which the whole gap is closed, so that a slow frame can't
	// overshoot the finger.
	position += speed * std::min(seconds, 1 / followRate);
}

void CameraMovement::FollowWheel() {
	if (Input::Wheel() != 0 && !UiEvents::IsOverUi(Input::Pointer()))
		wheelLeft += Input::Wheel();
	if (std::abs(wheelLeft) < 0.01f)
		return;
	const float part = wheelLeft * std::min(1.f, wheelRate * Clock::FrameTime());
	wheelLeft -= part;
	ZoomAt(Input::Pointer(), zoom * std::exp(-wheelStep * part));
}

void CameraMovement::GlideAtEdge() {
	if (Input::Touches().empty())
		return;
	const Vec2 finger = InputManager::Instance()->Finger(), canvas = BoardCamera::Main().canvasSize;
	const float depth = std::max({1 - finger.x / edgeSide, 1 - (canvas.x - finger.x) / edgeSide, 1 - finger.y / edgeTop,
								  1 - (canvas.y - finger.y) / edgeBottom});
	// The least depth since the item was picked up. One taken at 0.5 draws the view only when it
	// goes deeper, and after a visit to the middle the whole margin counts.
	leastDepth = std::clamp(depth, 0.f, leastDepth);
	if (depth <= leastDepth)
		return;
	const Vec3 way = BoardCamera::Main().CanvasToGround(finger) - position;
	position += way * std::min(1.f, (depth - leastDepth) * edgeRate * Clock::FrameTime());
}

void CameraMovement::ZoomAt(Vec2 point, float newZoom) {
	const Vec3 held = BoardCamera::Main().CanvasToGround(point);
	zoom = std::clamp(newZoom, minMaxZoom.x, minMaxZoom.y);
	// CanvasToGround has to see the new zoom already, so that the difference below is how far the
	// held place slipped.
	Apply();
	position += held - BoardCamera::Main().CanvasToGround(point);
	Apply();
}

void CameraMovement::Apply() {
	position = Inside(position);
	BoardCamera& camera = BoardCamera::Main();
	camera.target = position;
	// The width in view stays the same for each shape of canvas: 1080 by 1920 gives the zoom
	// itself, 1080 by 2400 gives 1.25 times it.
	camera.orthographicSize = zoom * camera.canvasSize.y / camera.canvasSize.x * 9 / 16;
}

void CameraMovement::SetCameraPosition(Vec3 to, std::function<void()> action) {
	move.Kill();
	isMoveForLooks = false;
	speed = {};
	fingers.clear();
	move = Animate(Object(), 0.5f, [this, from = position, to = Inside(to)](float t) { position = Lerp(from, to, t); })
				   .With(Ease::InOutQuad)
				   .Then([this, action = std::move(action)] {
					   SaveCameraPosition();
					   if (action)
						   action();
				   });
}

// What lies outside of the room: how far, and to which side.
static float Beyond(float from, float to, float least, float most) {
	// With a room from 220 on, a start at 150 gives -70. If it sticks out on both sides, the near
	// side wins.
	return from < least ? from - least : to > most ? to - most : 0;
}

void CameraMovement::BringIntoView(SceneObject& popup) {
	constexpr float gap = 16, top = 220, bottom = 190;
	if (isHandFull)
		return;
	const Frame& frame = Canvas::Place(popup);
	const Vec2 from = frame.placement.origin, to = frame.placement * frame.realSize;
	const BoardCamera& camera = BoardCamera::Main();
	const Hud* hud = Hud::Instance();
	// The buttons beside which it will be, not those beside which it is.
	const float down = Beyond(from.y, to.y, top, camera.canvasSize.y - bottom);
	const auto reach = [&](Hud::Row column) { return gap + (hud ? hud->Reach(column, from.y - down, to.y - down) : 0); };
	const Vec2 way{Beyond(from.x, to.x, reach(Hud::Left), camera.canvasSize.x - reach(Hud::Right)), down};
	if (way == Vec2{})
		return;
	SetCameraPosition(camera.CanvasToGround(camera.canvasSize / 2 + way));
	// Set after SetCameraPosition, which clears it.
	isMoveForLooks = true;
}

void CameraMovement::SetZoom(float size) {
	// A tween of its own, so that zoom and move can run at once.
	zoomChange.Kill();
	zoomChange = Animate(Object(), 0.5f, [this, from = zoom, size](float t) { zoom = Lerp(from, size, t); })
						 .With(Ease::InOutQuad);
}
