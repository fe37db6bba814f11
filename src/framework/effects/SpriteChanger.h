// A little film: shows one picture after another on the sprite of its object.
#pragma once

#include "engine/core/Routine.h"

#include <string>
#include <vector>

class SpriteChanger : public Component {
public:
	explicit SpriteChanger(std::vector<std::string> sprites, float wait = 0.2f) : sprites(std::move(sprites)), wait(wait) {}

	std::vector<std::string> sprites;
	// Seconds for each.
	float wait;

	void OnEnable() override { Run(); }

private:
	Routine Run();
};
