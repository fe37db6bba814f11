// Turns its object for ever: rays behind a prize, a gear, or a coin that spins about its own height.
#pragma once

#include "engine/core/Component.h"

class Rotator : public Component {
public:
	explicit Rotator(float degreesPerSecond = 100, bool isUpright = false)
		: degreesPerSecond(degreesPerSecond), isUpright(isUpright) {}

	float degreesPerSecond;
	// Like a coin on its edge, instead of in the plane of the screen.
	bool isUpright;

	void OnFrame() override;

private:
	float turned = 0;
};
