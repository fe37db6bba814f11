/*
 * Turns the camera's two angles into three axes and uses these to carry points between world and
 * canvas. CurrentAxes works them out again only when an angle has changed, and the conversions
 * start from it. CanvasToGround goes the way back from WorldToCanvas, onto a level plane.
 */
#include "engine/draw/BoardCamera.h"

BoardCamera& BoardCamera::Main() {
	static BoardCamera camera;
	return camera;
}

const BoardCamera::Axes& BoardCamera::CurrentAxes() const {
	// The angles begin as NAN, which equals nothing, so the first call computes.
	if (axes.tilt == tilt && axes.turn == turn)
		return axes;
	// Turned is the way of the screen; here, x turns towards z.
	const Vec2 down = Vec2{1, 0}.Turned(tilt), around = Vec2{1, 0}.Turned(turn);
	axes = {tilt, turn, {around.y * down.x, -down.y, around.x * down.x}, {around.x, 0, -around.y},
			{around.y * down.y, down.x, around.x * down.y}};
	return axes;
}

Vec3 BoardCamera::Forward() const { return CurrentAxes().forward; }
Vec3 BoardCamera::Right() const { return CurrentAxes().right; }
Vec3 BoardCamera::Up() const { return CurrentAxes().up; }

float BoardCamera::CanvasUnitsPerWorldUnit() const {
	// With the default values, 1920 / 2 / 8 = 120.
	return canvasSize.y / 2 / orthographicSize;
}

Vec2 BoardCamera::WorldToCanvas(Vec3 world) const {
	const Axes& now = CurrentAxes();
	const Vec3 way = world - target;
	// Up is negated because the canvas counts y downwards.
	return canvasSize / 2 + Vec2{way.Dot(now.right), -way.Dot(now.up)} * CanvasUnitsPerWorldUnit();
}

Vec2 BoardCamera::WorldToViewport(Vec3 world) const {
	const Vec2 at = WorldToCanvas(world);
	return {at.x / canvasSize.x, 1 - at.y / canvasSize.y};
}

Vec3 BoardCamera::CanvasToGround(Vec2 point, float height) const {
	const Axes& now = CurrentAxes();
	const Vec2 way = (point - canvasSize / 2) / CanvasUnitsPerWorldUnit();
	const Vec3 start = target + now.right * way.x - now.up * way.y;
	// A camera that looks along the ground never meets it.
	const float down = std::min(now.forward.y, -1e-3f);
	// Goes along the view from start until y is height.
	return start + now.forward * ((height - start.y) / down);
}

float BoardCamera::Depth(Vec3 world) const {
	return -world.Dot(CurrentAxes().forward);
}

Affine BoardCamera::GroundPlacement(Vec3 world) const {
	const Axes& now = CurrentAxes();
	const float unit = CanvasUnitsPerWorldUnit();
	return {Vec2{now.right.x, -now.up.x} * unit, Vec2{-now.right.z, now.up.z} * unit, WorldToCanvas(world)};
}
