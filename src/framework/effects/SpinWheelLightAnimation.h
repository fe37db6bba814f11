// The lamps around a wheel of fortune: all are lit, and while the wheel spins a dark one runs around the ring.
#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "engine/core/SceneObject.h"

class SpinWheelLightAnimation : public Component {
public:
	std::vector<Ref<SceneObject>> lights;
	// Seconds for once around.
	float animationTime = 2;
	bool startsWhenEnabled = false;

	void StartLightAnimation();
	void StopLightAnimation();

	void OnEnable() override;
	void OnDisable() override { StopLightAnimation(); }

private:
	Routine Chase();
	void LightAllBut(size_t dark);

	Routine chase;
};
