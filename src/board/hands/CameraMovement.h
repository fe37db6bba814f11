// Moves the board's camera: a finger drags the ground along and may fling it, two fingers or the wheel zoom around the
// point that they hold, and an item held near the edge draws the view after it. Features send it to places. Where it stood
// is saved for each scene.
//
// The camera holds still while something movable is in the player's hand and while a view covers the board.
#pragma once

#include "engine/core/Tween.h"
#include "engine/core/Vec.h"
#include "framework/Manager.h"

#include <functional>

class CameraMovement : public Manager<CameraMovement> {
public:
	// Half of the height that is seen, in world units, on a screen of 9 to 16. Others show the same width.
	Vec2 minMaxZoom{6, 15};
	float startZoom = 8;
	// The ground point in the middle of the screen stays between these: along the sides of the cells, and along those of
	// the screen (x + z, x - z).
	Vec3 minBounds{-100, 0, -100}, maxBounds{100, 0, 100};
	Vec2 minDiagonal{-200, -200}, maxDiagonal{200, 200};
	// Of a first visit.
	Vec3 startPosition;
	// Deaf for fingers. Saved, and the same in all scenes.
	bool lockCamera = false;
	// Something movable is in the player's hand: fingers leave the view where it is, but at the edge it glides along.
	bool isHandFull = false;

	// Keeps the view around these places of the board.
	void SetBounds(const std::vector<Vec3>& places);

	void OnCreate() override;
	void OnFrame() override;
	void OnPause(bool paused) override;
	void OnDestroy() override;

	// Glides there; fingers wait until it has arrived.
	void SetCameraPosition(Vec3 position, std::function<void()> action = {});
	// Glides just as far as it takes to see all of something that stands on the board, clear of the main screen's buttons.
	void BringIntoView(SceneObject& popup);
	void SetMinZoom() { SetZoom(minMaxZoom.x); }
	void SetZoom(float size);
	void SaveCameraPosition() const;

	Vec3 Position() const { return position; }
	float Zoom() const { return zoom; }

private:
	void FollowFingers();
	void FollowWheel();
	void GlideAtEdge();
	// Keeps the ground under that point of the canvas where it is.
	void ZoomAt(Vec2 point, float newZoom);
	Vec3 Inside(Vec3 place) const;
	// Tells the engine's camera.
	void Apply();

	Vec3 position, speed;
	float zoom = 8, wheelLeft = 0;
	Tween move, zoomChange;
	// Only to show more of something: the player may want to do something else by now.
	bool isMoveForLooks = false;
	// How near to the edge the full hand has been at least: what is picked up there moves the view only when it goes
	// further out.
	float leastDepth = 1;

	// The fingers that hold the ground, the point under their middle, and how far they are apart.
	std::vector<int> fingers;
	Vec3 anchor;
	float spread = 0;
};
