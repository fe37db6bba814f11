/*
 * Shows a bobbing balloon over an area, hands a tap on to that area and destroys itself when the
 * area is unlocked.
 */
#include "economy/balloons/AreaBalloon.h"

#include "board/cells/AreaManager.h"
#include "engine/core/Tween.h"
#include "engine/draw/Sprite.h"

void AreaBalloon::OnCreate() {
	touchHeight = 2;
	SceneObject* body = Object().AddChild("Body", [](SceneObject& object) {
		object.position.y = 2;
		Sprite* balloon = object.AddComponent<Sprite>("🎈", 2.2f);
		balloon->layer = Layer::Clouds;
		balloon->order = 2;
	});
	MoveTo(*body, {0, 2.35f, 0}, 1.6f).With(Ease::InOutSine).ThereAndBack().Repeat();
	// The signal comes for other areas too, hence the comparison of ids.
	AreaManager::Instance()->onAreaUnlock.Add(this, [this](int areaId) {
		if (areaId == area.AreaId())
			Object().Destroy();
	});
}

void AreaBalloon::OnClick() {
	area.UnlockArea();
}
