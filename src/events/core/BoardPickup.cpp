/*
 * Makes a glowing picture that hovers above its shadow and pops up when it is put on the board.
 * The bobbing moves only the child "Body", so the object's own position stays the place on the
 * board that its owner can save.
 */
#include "events/core/BoardPickup.h"

#include "engine/core/Tween.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"

static constexpr float floatHeight = 0.7f, size = 0.75f;

BoardPickup* BoardPickup::Put(SceneObject& parent, const std::string& picture, Vec3 position, float scale) {
	BoardPickup* pickup = nullptr;
	parent.AddChild("Pickup", [&](SceneObject& object) {
		object.position = position;
		pickup = object.AddComponent<BoardPickup>(picture, scale);
	});
	return pickup;
}

void BoardPickup::OnCreate() {
	touchHeight = floatHeight;
	// The radius includes the scale, here 0.525 at scale 1. The pictures below use the plain size,
	// as the object's scale enlarges them.
	touchRadius = size * scale * 0.7f;
	Sprite* shadow = Object().AddComponent<Sprite>("spot", 0.5f);
	shadow->lying = true;
	shadow->tint = Color::Hex(0x24300c, 0.35f);
	shadow->layer = Layer::Clouds;
	SceneObject* body = Object().AddChild("Body", [this](SceneObject& object) {
		object.position.y = floatHeight;
		object.AddComponent<DrawGroup>(Layer::Clouds, 2);
		object.AddComponent<Sprite>("glow", size * 1.7f)->tint = Color::Hex(0xfff2a8, 0.9f);
		object.AddComponent<Sprite>(picture, size)->order = 1;
	});
	MoveTo(*body, {0, floatHeight + 0.14f, 0}, 0.9f).With(Ease::InOutSine).ThereAndBack().Repeat();
	// It starts at nothing and grows to its scale, slightly beyond it on the way.
	Object().scale = {};
	ScaleTo(Object(), scale, 0.4f).With(Ease::OutBack);
}
