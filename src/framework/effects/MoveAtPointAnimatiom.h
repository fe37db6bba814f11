// Sends its object along a list of points and back to the first one.
#pragma once

#include "engine/core/Tween.h"

class MoveAtPointAnimatiom : public Component {
public:
	// As seen from the parent; at least one.
	std::vector<Vec3> positions;
	// Seconds from one point to the next.
	float time = 1;
	bool isLooping = true, startsWhenEnabled = true;
	Curve moveCurve{{0, 0}, {1, 1}};

	void StartAnimation();

	void OnEnable() override;
	void OnDisable() override;

private:
	Routine Run();

	Routine running;
	Tween moving;
};
