/*
 * Builds an area's scenery from a list of pictures and fades it between gray and colour. Create
 * makes a hidden child with one draw group for each thing; SetGray and Bloom work on those groups,
 * and whoever created it has to activate the object.
 */
#include "mapgame/cells/AreaDecoration.h"

#include "board/cells/Area.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/PartAnimator.h"

// Seconds for each unit of the way.
static constexpr float bloomInterval = 0.22f;

AreaDecoration* AreaDecoration::Create(Area& area, const std::vector<Thing>& things) {
	SceneObject& object = *area.Object().AddHiddenChild("Landscape");
	auto* decoration = object.AddComponent<AreaDecoration>();
	for (const Thing& thing : things)
		object.AddChild(thing.picture, [&](SceneObject& child) {
			// Down in the area's map is towards negative z: at [2, 3] stands at the corner plus
			// (2, 0, -3).
			child.SetWorldPosition(area.corner + Vec3{thing.at[0], 0, -thing.at[1]});
			decoration->groups.push_back(child.AddComponent<DrawGroup>(Layer::ItemLayer));
			auto* picture = child.AddComponent<PartAnimator>(thing.picture, thing.height);
			picture->pivot = {0.5f, 0.93f};
			picture->flipped = thing.flip;
			// The pace depends on the place, so that neighbours don't sway in step.
			picture->speed = 0.7f + 0.5f * Random::ForPlace(child.WorldPosition(), 1);
		});
	return decoration;
}

void AreaDecoration::SetGray(bool isGray) {
	for (DrawGroup* group : groups)
		group->gray = isGray;
}

void AreaDecoration::Bloom(Vec3 from) {
	for (DrawGroup* group : groups) {
		// A thing 5 units away starts after 1.1 seconds, one at 10 units after 2.2.
		const float wait = bloomInterval * Distance(from, group->Object().WorldPosition());
		Animate(group->Object(), 0.7f, [group](float t) { group->gray = 1 - t; }).Wait(wait);
		PunchScale(group->Object(), 0.22f, 0.9f, 4).Wait(wait);
	}
}
