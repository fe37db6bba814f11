// How the board is seen: without perspective, tilted and turned, from a rig that moves over the ground. World points
// become canvas points and back. There is one at a time; the scene's camera code moves it.
#pragma once

#include "engine/core/Vec.h"

struct BoardCamera {
	// The ground point in the middle of the screen.
	Vec3 target;
	// Half of the visible height, in world units.
	float orthographicSize = 8;
	// Degrees: how far it looks down (90 is straight from above), and how far it is turned about the vertical.
	float tilt = 45, turn = 45;
	Vec2 canvasSize{1080, 1920};

	static BoardCamera& Main();

	Vec2 WorldToCanvas(Vec3 world) const;
	// From 0 to 1 over the visible screen, x to the right and y up.
	Vec2 WorldToViewport(Vec3 world) const;
	// Where the ray through that point of the screen meets the ground (y = height).
	Vec3 CanvasToGround(Vec2 point, float height = 0) const;
	float CanvasUnitsPerWorldUnit() const;
	Vec3 Forward() const;
	Vec3 Right() const;
	Vec3 Up() const;
	// Grows towards the viewer; sorts things that stand on the ground.
	float Depth(Vec3 world) const;
	// What lies flat on the ground there: one unit to the right along x, one unit down against z.
	Affine GroundPlacement(Vec3 world) const;

private:
	struct Axes {
		float tilt = NAN, turn = NAN;
		Vec3 forward, right, up;
	};
	const Axes& CurrentAxes() const;
	mutable Axes axes;
};
