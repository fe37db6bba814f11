// The game's name in letters that hop in one after another and then sway like flowers.
#pragma once

#include "engine/ui/Widget.h"

#include <vector>

class Logo : public Widget {
public:
	void OnCreate() override;
	void OnEnable() override;

private:
	// Each letter twice: its dark rim lies behind the faces of all others.
	std::vector<std::vector<SceneObject*>> letters;
};
