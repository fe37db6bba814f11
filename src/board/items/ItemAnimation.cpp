/*
 * Plays a named motion on an item by sampling curves over a repeating tween, with particles beside
 * it if the motion names some. The constructor looks the motion up in a table read from content,
 * StartAnimation sets the tween and the particle child going, and StopAnimation takes both away.
 * The isStarted flag makes a repeated start or stop do nothing.
 */
#include "board/items/ItemAnimation.h"

#include "board/items/BaseVFX.h"
#include "engine/core/Log.h"
#include "engine/draw/ColorText.h"
#include "engine/draw/DrawGroup.h"
#include "engine/store/ContentFile.h"
#include "engine/store/CurveJson.h"
#include "framework/effects/Flight.h"
#include "framework/effects/ParticleEffect.h"

// Everything is optional; curves run from 0 to 1 over the time.
struct ItemMotion {
	float time = 2;
	// Off the ground, in cells; multiples of its width and height; how much of the way to the other colour.
	Curve rise, width, height, color;
	std::string endColor = "#ffffff";
	// From content/effects.json.
	std::string particles;

	bool Moves() const { return !rise.Empty() || !width.Empty() || !height.Empty() || !color.Empty(); }

	static const ItemMotion& Find(const std::string& name) {
		// Read at the first lookup and kept until the program ends, so the reference that each
		// ItemAnimation holds stays valid.
		static const auto all = ContentFile("item-animations.json").Read<std::map<std::string, ItemMotion>>();
		static const ItemMotion none;
		const auto found = all.find(name);
		if (found != all.end())
			return found->second;
		LogError("item-animations.json has no {}", name);
		// An unknown name gives a motion without curves or particles, so starting it shows
		// nothing.
		return none;
	}
};
JSON_FIELDS(ItemMotion, time, rise, width, height, color, endColor, particles)

ItemAnimation::ItemAnimation(const std::string& name) : motion(ItemMotion::Find(name)) {}

void ItemAnimation::Show(float t) {
	GetComponent<BaseVFX>()->SetIdlePose(motion.rise.At(t), {motion.width.Empty() ? 1 : motion.width.At(t),
															 motion.height.Empty() ? 1 : motion.height.At(t)});
	// At a curve value of 0.25 the tint is a quarter of the way to endColor. If that text can't be
	// read, both ends are the same colour and nothing changes.
	if (!motion.color.Empty())
		if (auto* group = Object().GetComponentInChildren<DrawGroup>())
			group->tint = Lerp(Color(), ColorFromText(motion.endColor).value_or(Color()), motion.color.At(t));
}

void ItemAnimation::StartAnimation() {
	if (std::exchange(isStarted, true))
		return;
	// Not all in step.
	if (motion.Moves())
		moving = Animate(Object(), motion.time * ChanceForLooks(0.95f, 1.05f), [this](float t) { Show(t); })
						 .With(Ease::Linear)
						 .Repeat()
						 .Wait(ChanceForLooks(0, 1));
	if (!motion.particles.empty())
		particles = Object().AddChild("Glitter", [this](SceneObject& object) {
			object.AddComponent<ParticleEffect>(motion.particles);
		});
}

void ItemAnimation::StopAnimation() {
	if (!std::exchange(isStarted, false))
		return;
	// Killed before the pose is set back, or a later step could overwrite it.
	moving.Kill();
	if (motion.Moves())
		Show(0);
	if (particles)
		particles->Destroy();
}
