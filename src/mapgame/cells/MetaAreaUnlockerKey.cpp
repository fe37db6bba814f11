/*
 * Draws a floating key with its shadow and rays, and passes touches on to
 * MetaAreaUnlockerKeyHelper. Moving it changes just its position; letting go saves that, and a
 * click uses the key up.
 */
#include "mapgame/cells/MetaAreaUnlockerKey.h"

#include "engine/core/Tween.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"
#include "framework/Hud.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"

static constexpr float floatHeight = 1.1f, size = 1.5f;

void MetaAreaUnlockerKey::OnCreate() {
	// The touch area is lifted to where the key floats, not to the ground where the object stands.
	touchHeight = floatHeight;
	touchRadius = size / 2;
	Sprite* shadow = Object().AddComponent<Sprite>("spot", 0.8f);
	shadow->lying = true;
	shadow->tint = Color::Hex(0x24300c, 0.35f);
	// A child of its own, so that the shadow stays on the ground while the key moves up and down.
	SceneObject* body = Object().AddChild("Body", [](SceneObject& object) {
		object.position.y = floatHeight;
		object.AddComponent<DrawGroup>(Layer::Clouds, 3);
		Sprite* rays = object.AddChild("Rays")->AddComponent<Sprite>("rays", size * 1.9f);
		rays->tint = Color::Hex(0xffe27a, 0.7f);
		TurnTo(rays->Object(), 360, 24).With(Ease::Linear).Repeat();
		object.AddComponent<Sprite>("wildlife key", size)->order = 1;
	});
	// Between 1.1 and 1.35 above the ground.
	MoveTo(*body, {0, floatHeight + 0.25f, 0}, 1.4f).With(Ease::InOutSine).ThereAndBack().Repeat();
}

void MetaAreaUnlockerKey::OnEnable() {
	TouchObject::OnEnable();
	Hud::SetPlace("golden key", Object());
	// Starts from nothing whenever it is shown, so that a hidden key pops up when its moment
	// comes.
	Object().scale = {0, 0, 0};
	ScaleTo(Object(), 1, 0.6f).With(Ease::OutBack);
}

void MetaAreaUnlockerKey::SyncPosition(Vec3 position) {
	// The height is dropped, because the body brings its own.
	Object().position = {position.x, 0, position.z};
}

void MetaAreaUnlockerKey::OnPointerUp() {
	MetaAreaUnlockerKeyHelper::Instance()->Save();
}

void MetaAreaUnlockerKey::OnClick() {
	MetaAreaUnlockerKeyHelper::Instance()->Use(*this);
}
