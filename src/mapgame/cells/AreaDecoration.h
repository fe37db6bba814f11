// What makes the landscape around a habitat: trees, rocks and reeds, the home of its animal. Gray as long as the habitat
// waits for the animal, then everything takes on its colours, one after the other.
#pragma once

#include "board/cells/BoardMap.h"

class Area;
class DrawGroup;

class AreaDecoration : public Component {
public:
	struct Thing {
		std::string picture;
		// In the area's map, from its first sign: to the right, and down. Halves are between cells.
		std::array<float, 2> at{};
		float height = 1;
		bool flip = false;
	};

	// Below the area, hidden.
	static AreaDecoration* Create(Area& area, const std::vector<Thing>& things);

	void SetGray(bool isGray);
	// From that place outwards.
	void Bloom(Vec3 from);

private:
	std::vector<DrawGroup*> groups;
};
JSON_FIELDS(AreaDecoration::Thing, picture, at, height, flip)
