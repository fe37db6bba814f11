/*
 * Keeps a list of the enabled objects and finds the one under a finger.
 */
#include "board/hands/TouchObject.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"

// No target is smaller than a thumb; in canvas units.
static constexpr float thumb = 70;

static std::vector<TouchObject*> all;

void TouchObject::OnEnable() {
	all.push_back(this);
}

void TouchObject::OnDisable() {
	std::erase(all, this);
}

void TouchObject::SyncPosition(Vec3 position) {
	Object().SetWorldPosition(position);
}

TouchObject* TouchObject::At(Vec2 point) {
	const BoardCamera& camera = BoardCamera::Main();
	TouchObject* nearest = nullptr;
	float nearestWay = 0;
	for (TouchObject* object : all) {
		const Vec3 middle = object->Object().WorldPosition() + Vec3{0, object->touchHeight, 0};
		const float way = (camera.WorldToCanvas(middle) - point).Length();
		// At 100 canvas units per world unit a radius of 0.6 gives 60, so the thumb's 70 counts;
		// at 150 it is 90.
		const float reach = std::max(thumb, object->touchRadius * camera.CanvasUnitsPerWorldUnit());
		// Of two equally near, the one enabled first wins.
		if (way > reach || (nearest && way >= nearestWay))
			continue;
		nearest = object;
		nearestWay = way;
	}
	return nearest;
}
