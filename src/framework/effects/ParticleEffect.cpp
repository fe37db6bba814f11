/*
 * Effects are read from content once, with their colour texts turned into gradients. On creation,
 * each part of the named effect becomes a child object with its own particles, noted in parts
 * together with its delay. Play and Stop only walk that list, so they have nothing to do before
 * OnCreate.
 */
#include "framework/effects/ParticleEffect.h"

#include "engine/core/Log.h"
#include "engine/core/Tween.h"
#include "engine/draw/ColorText.h"
#include "engine/draw/Particles.h"
#include "engine/store/ContentFile.h"
#include "engine/store/CurveJson.h"
#include "engine/ui/Frame.h"

struct EffectPart : ParticleStyle {
	// Seconds after the effect's start.
	float delay = 0;
	// How far above the effect's place, and how flat it lies there: 1 stands upright.
	float height = 0, upright = 1;
	// Below the items on the board, as a ring that runs over the ground.
	bool behind = false;
	// Through which it goes in its life, from the first to the last.
	std::vector<std::string> colors;
};
JSON_FIELDS(EffectPart, pictures, burst, rate, duration, life, speed, size, variation, direction, spread, radius, gravity,
			drag, spin, staysBehind, sizeOverLife, delay, height, upright, behind, colors)

static const std::vector<EffectPart>& FindEffect(const std::string& name) {
	static const auto effects = [] {
		ContentFile file("effects.json");
		auto read = file.Read<std::map<std::string, std::vector<EffectPart>>>();
		for (auto& [effect, parts] : read)
			for (EffectPart& part : parts) {
				std::vector<Gradient::Key> keys;
				for (const std::string& text : part.colors) {
					const std::optional<Color> color = ColorFromText(text);
					// A text that is no colour is reported but still takes its key, so the others
					// keep their places.
					file.Expect(color.has_value(), effect + ".colors", "colours like #ffcc00");
					// Keys are spread evenly: three colours lie at 0, 0.5 and 1. The lower limit
					// of 1 keeps a single colour from dividing 0 by 0.
					keys.push_back({float(keys.size()) / float(std::max<size_t>(1, part.colors.size() - 1)),
									color.value_or(Color())});
				}
				part.colorOverLife = Gradient(std::move(keys), false);
			}
		return read;
	}();
	const auto found = effects.find(name);
	if (found != effects.end())
		return found->second;
	// An unknown effect is logged and has no parts, so it plays nothing.
	LogError("effects.json has no {}", name);
	static const std::vector<EffectPart> none;
	return none;
}

void ParticleEffect::OnCreate() {
	const bool onCanvas = Object().frame != nullptr;
	for (const EffectPart& part : FindEffect(name))
		Object().AddChild("Particles", [&](SceneObject& object) {
			if (onCanvas) {
				object.frame = std::make_unique<Frame>();
				object.frame->size = Object().frame->size;
			}
			// On a canvas y grows downwards and heights are parts of the frame: 0.5 in a frame 200
			// high gives -100. On the board it stays 0.5.
			object.position.y = part.height * (onCanvas ? -Object().frame->size.y : 1);
			object.scale.y = part.upright;
			auto* particles = object.AddComponent<Particles>(part, false);
			particles->layer = part.behind ? Layer::ItemLayer : Layer::PickItem;
			particles->order = part.behind ? -1 : 100;
			parts.push_back({particles, part.delay});
		});
}

void ParticleEffect::Play() {
	for (const Part& part : parts)
		if (part.delay > 0)
			After(part.particles->Object(), part.delay, [particles = part.particles] { particles->Play(); });
		else
			part.particles->Play();
}

void ParticleEffect::Stop() {
	for (const Part& part : parts)
		part.particles->Stop();
}
