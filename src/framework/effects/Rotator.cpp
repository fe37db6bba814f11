/*
 * Adds to an angle in each frame, kept below a full turn.
 */
#include "framework/effects/Rotator.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"

void Rotator::OnFrame() {
	const float step = degreesPerSecond * Clock::FrameTime();
	if (!isUpright) {
		Object().rotation = std::fmod(Object().rotation + step, 360.f);
		return;
	}
	turned = std::fmod(turned + step, 360.f);
	// The width imitates depth: half at 60 degrees, mirrored at 180.
	Object().scale.x = std::cos(turned * 0.01745329252f);
}
