// One effect of content/effects.json: a pop, a shower of chips, a glitter that rises from healed land. It is made of a few
// kinds of particles that start together or one after another, and plays whenever its object is switched on. On a canvas,
// one unit of content is as long as the object's frame is high.
//
//	cell.AddChild("Chips", [](SceneObject& chips) { chips.AddComponent<ParticleEffect>("chop"); });
#pragma once

#include "engine/core/Component.h"

#include <string>
#include <vector>

class Particles;

class ParticleEffect : public Component {
public:
	explicit ParticleEffect(std::string name) : name(std::move(name)) {}

	void Play();
	// What is in the air ends its flight.
	void Stop();

	void OnCreate() override;
	void OnEnable() override { Play(); }

private:
	struct Part {
		Particles* particles;
		float delay;
	};

	std::string name;
	std::vector<Part> parts;
};
