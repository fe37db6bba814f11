// The icon that flies: a picture with a tail of light behind it.
#pragma once

#include "engine/ui/Icon.h"

#include <vector>

class AnimateObject : public Icon {
public:
	Color tail;

	// The tail begins anew.
	void OnEnable() override { way.clear(); }
	void OnFrame() override;
	void Draw(DrawList& list) override;

private:
	struct Step {
		Vec2 at;
		float age;
	};
	std::vector<Step> way;
};
