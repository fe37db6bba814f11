/*
 * Shows pooled effects on the board in two ways. Play spawns one, waits a fixed time, calls back
 * and recycles it; Send does the same with an object that flies, and its flight decides how long
 * it takes. The public methods only choose the template, the parent and the time. Each call runs
 * as its own routine, so many can overlap.
 */
#include "framework/effects/VFXManager.h"

#include "engine/draw/Sprite.h"
#include "framework/effects/BellFlight.h"
#include "framework/effects/Flight.h"
#include "framework/effects/ParticleEffect.h"

static constexpr float cellEffectSeconds = 3, healingSeconds = 2;

// The name is a template argument, so that each effect is a plain function of its own, which can
// serve as a pool's template and be compared.
template <const char* name> static void Effect(SceneObject& object) {
	object.AddComponent<ParticleEffect>(name);
}
// Named arrays, because a string literal cannot be a template argument.
static constexpr char spwan[] = "spwan", preSpwan[] = "preSpwan", sourceClick[] = "sourceClick",
					  chopReady[] = "chopReady", pixiReward[] = "pixiReward", healing[] = "healing",
					  heartFeedback[] = "heartFeedback", magicClover[] = "MagicClover", metaKey[] = "MetaKey",
					  seasonalClover[] = "SeasonalEventClover";

// What flies over the board, and the glitter that it leaves behind.
template <const char* name> static void Flier(SceneObject& object) {
	object.AddComponent<Sprite>(BellFlight::Get(name).picture, 0.8f)->layer = Layer::PickItem;
	object.AddComponent<ParticleEffect>("flier");
}

void VFXManager::OnCreate() {
	Manager::OnCreate();
	for (const ObjectPool::Template effect :
		 {Effect<spwan>, Effect<preSpwan>, Effect<sourceClick>, Effect<chopReady>, Effect<pixiReward>, Effect<healing>,
		  Effect<heartFeedback>, Flier<magicClover>})
		ObjectPool::CreatePool(effect);
}

// Parent is a Ref and the action a copy, since both must last over the waits, in which the parent
// may vanish.
Routine VFXManager::Play(ObjectPool::Template effect, Ref<SceneObject> parent, Vec3 position, float seconds,
						 Action onAnimationComplete, float delay) {
	if (delay > 0)
		co_await Seconds(delay);
	// Without a parent nothing is shown, yet the callback still comes after the same time.
	const Ref<SceneObject> copy = parent ? ObjectPool::Spawn(effect, *parent, position) : nullptr;
	co_await Seconds(seconds);
	if (onAnimationComplete)
		onAnimationComplete();
	// The copy may have gone together with its parent.
	if (copy)
		ObjectPool::Recycle(*copy);
}

void VFXManager::PlaySpwanParticle(Component& cell, Action onAnimationComplete, float delay) {
	// As a child of the cell, the effect moves and disappears with it.
	Play(Effect<spwan>, &cell.Object(), {}, cellEffectSeconds, std::move(onAnimationComplete), delay);
}

void VFXManager::PlayPreSpwanParticle(Component& cell, Action onAnimationComplete, float delay) {
	// Placed below the manager at the cell's place, so it does not depend on what becomes of the
	// cell.
	Play(Effect<preSpwan>, &Object(), cell.Object().WorldPosition(), cellEffectSeconds, std::move(onAnimationComplete),
		 delay);
}

void VFXManager::PlaySourceClickParticle(Component& cell, Action onAnimationComplete) {
	Play(Effect<sourceClick>, &cell.Object(), {}, cellEffectSeconds, std::move(onAnimationComplete));
}

void VFXManager::PlayChopReadyParticle(Component& cell, Action onAnimationComplete) {
	Play(Effect<chopReady>, &cell.Object(), {}, cellEffectSeconds, std::move(onAnimationComplete));
}

void VFXManager::PlayPixirewardParticle(Component& cell) {
	Play(Effect<pixiReward>, &cell.Object(), {}, cellEffectSeconds);
}

void VFXManager::PlayHealingParticles(Vec3 position) {
	Play(Effect<healing>, &Object(), position, healingSeconds);
}

void VFXManager::PlayHeartFeedBackParticles(Vec3 position) {
	Play(Effect<heartFeedback>, &Object(), position, healingSeconds);
}

// The routine holds flight only by reference, so it must outlive the whole flight.
Routine VFXManager::Send(ObjectPool::Template thing, const BellFlight& flight, Vec3 start, Vec3 end,
						 Action onAnimationComplete) {
	const Ref<SceneObject> flier = ObjectPool::Spawn(thing, Object(), start);
	co_await flight.Fly(*flier, start, end);
	// A clover heals where it lands; its position has to be read before the flier goes back to the
	// pool.
	if (thing == Flier<magicClover>)
		PlayHealingParticles(flier->position);
	if (onAnimationComplete)
		onAnimationComplete();
	ObjectPool::Recycle(*flier);
}

void VFXManager::MagicCloverAniamtion(Vec3 startPos, Vec3 endPosition, int count, Action onAnimationComplete) {
	SendClovers(startPos, endPosition, count, std::move(onAnimationComplete));
}

Routine VFXManager::SendClovers(Vec3 startPos, Vec3 endPosition, int count, Action onAnimationComplete) {
	auto aside = [] { return ChanceForLooks(-0.5f, 0.5f); };
	for (int i = 0; i < count; ++i) {
		// Each clover starts up to 0.5 aside on every axis, so they don't fly in one line. Only
		// the last launched carries the action; with a count of 0 it is never called.
		Send(Flier<magicClover>, BellFlight::Get(magicClover), startPos + Vec3(aside(), aside(), aside()), endPosition,
			 i == count - 1 ? onAnimationComplete : Action());
		// Send does not hold up the loop: three clovers start at 0, 0.2 and 0.4 seconds and are in
		// the air together if their flights last longer.
		co_await Seconds(0.2f);
	}
}

void VFXManager::MetaKeyAniamtion(Vec3 startPos, Vec3 endPosition, Action onAnimationComplete) {
	Send(Flier<metaKey>, BellFlight::Get(metaKey), startPos, endPosition, std::move(onAnimationComplete));
}

void VFXManager::SeasonalEventCloverAnimation(Vec3 startPos, Vec3 endPosition, Action onAnimationComplete) {
	Send(Flier<seasonalClover>, BellFlight::Get(seasonalClover), startPos, endPosition, std::move(onAnimationComplete));
}
