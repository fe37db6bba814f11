/*
 * Makes the figure that works beside an item, as a child of the item's object. Send builds it and
 * lets it grow, each moment of its animation calls Strike, and Leave shrinks it and then destroys
 * it.
 */
#include "production/builders/Builder.h"

#include "board/items/BaseItem.h"
#include "board/items/BaseVFX.h"
#include "engine/core/Tween.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/DrawGroup.h"
#include "engine/draw/PartAnimator.h"
#include "framework/effects/ParticleEffect.h"

Builder& Builder::Send(BaseItem& item) {
	const BoardCamera& camera = BoardCamera::Main();
	Builder* builder = nullptr;
	item.Object().AddChild("Builder", [&](SceneObject& object) {
		// To the left of it, and a little nearer to the viewer.
		object.position = camera.Right() * -0.42f + Vec3{-camera.Forward().x, 0, -camera.Forward().z} * 0.3f;
		object.AddComponent<DrawGroup>(Layer::ItemLayer);
		auto* figure = object.AddComponent<PartAnimator>("builder", 0.8f);
		figure->pivot = {0.5f, 0.9f};
		builder = object.AddComponent<Builder>();
		figure->onMoment.Add(builder, [builder](const std::string&) { builder->Strike(); });
		// Starts at no size, so that the tween below has something to grow from.
		object.scale = {};
	});
	ScaleTo(builder->Object(), 1, 0.2f).With(Ease::OutBack);
	return *builder;
}

// Needs the parent to hold the BaseItem, as Send arranges. The chips hang on the item, not on the
// builder, so they outlast him if he leaves.
void Builder::Strike() {
	BaseItem* item = Object().Parent()->GetComponent<BaseItem>();
	item->vfx->PlayWorkAnimation();
	item->Object().AddChild("Chips", [](SceneObject& chips) { chips.AddComponent<ParticleEffect>("chips"); })->Destroy(1);
}

void Builder::Leave() {
	ScaleTo(Object(), 0, 0.25f).With(Ease::InBack).Wait(0.15f).Then([this] { Object().Destroy(); });
}
