/*
 * Animates a picture of the worker that flies to the building, strikes it and then flies home or
 * shrinks away. Send makes the temporary object, hides the worker and starts Work, which runs on
 * over many frames and destroys that object at its end. Either item can vanish during a wait, so
 * Work holds both as Ref and checks them again before each later use.
 */
#include "production/builders/HammerFlight.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"
#include "board/items/BaseVFX.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Tween.h"
#include "engine/draw/Sprite.h"
#include "framework/effects/ParticleEffect.h"

static constexpr float flightSeconds = 0.45f, strikeSeconds = 0.17f, height = 0.9f;
static constexpr int strikes = 3;

void HammerFlight::Send(BaseItem& worker, BaseItem& building, bool comesBack) {
	SceneObject* hammer = building.MyCell()->Object().Parent()->AddHiddenChild("Hammer");
	hammer->AddComponent<Sprite>(ResourceManager::Instance()->GetItemRender(worker.itemID, worker.level), 1.f)->layer = Layer::PickItem;
	auto* flight = hammer->AddComponent<HammerFlight>();
	hammer->SetActive(true);
	hammer->SetWorldPosition(worker.Object().WorldPosition());
	worker.SetScaleZero(true);
	flight->Work(&worker, &building, comesBack);
}

Routine HammerFlight::Work(Ref<BaseItem> worker, Ref<BaseItem> building, bool comesBack) {
	SceneObject& hammer = Object();
	// Read before the first wait, so the building must still be on a cell when Send is called. The
	// hammer shares the cell's parent, which makes the cell's local position usable as it is.
	const Vec3 work = building->MyCell()->Object().position + Vec3{-0.35f, height, 0.1f};
	co_await JumpTo(hammer, work, 1.5f, flightSeconds);
	for (int i = 0; i < strikes; ++i) {
		// A strike lifts for 0.102 s and falls for 0.068 s; all three take about half a second.
		co_await TurnTo(hammer, 40, strikeSeconds * 0.6f).With(Ease::OutQuad);
		co_await TurnTo(hammer, -50, strikeSeconds * 0.4f).With(Ease::InQuad);
		// If the building goes away meanwhile, the hammer finishes its strikes without effects.
		if (building) {
			building->vfx->PlayWorkAnimation();
			building->Object().AddChild("Chips", [](SceneObject& chips) { chips.AddComponent<ParticleEffect>("chips"); })->Destroy(1);
		}
	}
	hammer.rotation = 0;
	if (comesBack && worker && worker->MyCell()) {
		hammer.SetParent(worker->MyCell()->Object().Parent(), true);
		// Looked up only now, because the worker may have changed cells during the strikes.
		const Vec3 home = worker->MyCell()->Object().position;
		co_await JumpTo(hammer, home, 1.5f, flightSeconds);
	} else {
		co_await ScaleTo(hammer, 0, 0.25f).With(Ease::InBack);
	}
	// Undoes the hiding in Send on both paths, if the worker still exists.
	if (worker)
		worker->SetScaleZero(false);
	hammer.Destroy();
}
