// The piggy bank with a belly of glass: one sees how many gems are in it, and what each blow does to it.
#pragma once

#include "engine/ui/Widget.h"

class PiggyPicture : public Widget {
public:
	explicit PiggyPicture(float size) : size(size) {}

	// From 0 to 1.
	void SetFill(float part);
	void SetCracks(int count);

	void OnCreate() override;

private:
	const float size;
	std::vector<SceneObject*> gems, cracks;
};
