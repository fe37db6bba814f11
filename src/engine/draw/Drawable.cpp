/*
 * Keeps the list of enabled drawables and draws those on the board. DrawBoard walks allRunning,
 * works out each placement from the chain of parents, sets the order and, in a group, the look,
 * and calls Draw. Objects with a frame are passed over there and are drawn through DrawInFrame.
 */
#include "engine/draw/Drawable.h"

#include "engine/core/SceneObject.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/ui/Frame.h"

static std::vector<Drawable*> allRunning;

const std::vector<Drawable*>& Drawable::Running() {
	return allRunning;
}

void Drawable::OnEnable() {
	group = Object().GetComponentInParents<DrawGroup>();
	runningIndex = allRunning.size();
	allRunning.push_back(this);
}

// The last one moves into the free slot, which spares a search but changes the list's order.
void Drawable::OnDisable() {
	allRunning.back()->runningIndex = runningIndex;
	allRunning[runningIndex] = allRunning.back();
	allRunning.pop_back();
}

void Drawable::DrawBoard(DrawList& list) {
	const BoardCamera& camera = BoardCamera::Main();
	const float unit = camera.CanvasUnitsPerWorldUnit();
	// Draw must not enable or disable drawables, as that changes the vector under this loop.
	for (Drawable* drawable : allRunning) {
		const SceneObject* object = &drawable->Object();
		if (object->frame)
			continue;
		Vec3 at = object->position, scale = object->scale;
		float rotation = object->rotation;
		// A parent's scale stretches the offset: 2 below a parent at 10 with scale 3 ends at 16.
		while ((object = object->Parent())) {
			at = object->position + at * object->scale;
			scale = scale * object->scale;
			rotation += object->rotation;
		}
		drawable->worldPosition = at;
		drawable->worldScale = scale;
		const Vec2 onCanvas = camera.WorldToCanvas(at), size = scale.Flat() * unit;
		drawable->placement = rotation == 0 ? Affine{{size.x, 0}, {0, size.y}, onCanvas} : Affine::At(onCanvas, rotation, size);

		const DrawGroup* group = drawable->group.Get();
		if (!group) {
			list.SetOrder(drawable->layer, drawable->order, camera.Depth(at));
			drawable->Draw(list);
			continue;
		}
		list.SetOrder(group->layer, group->order, camera.Depth(group->Object().WorldPosition()), drawable->order);
		const DrawList::Look before = list.SetLook({group->tint, group->gray});
		drawable->Draw(list);
		list.SetLook(before);
	}
}

void Drawable::DrawInFrame(DrawList& list) {
	const Frame& frame = *Object().frame;
	const float unit = frame.realSize.y;
	placement = {frame.placement.right * unit, frame.placement.down * unit, frame.placement * (frame.realSize / 2)};
	worldScale = {1, 1, 1};
	Draw(list);
}
