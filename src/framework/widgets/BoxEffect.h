// A gift box that breathes while it waits, can't keep still when it wants to be opened, and bursts.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/Widget.h"

class BoxEffect : public Widget {
public:
	void OnCreate() override;
	void OnEnable() override;
	void OnDisable() override { StopEffect(); }

	// Opens the box; then it is gone.
	void StartBlastBoxAnimation();
	// Hops about until it is stopped.
	void StartEffect();
	void StopEffect();

private:
	Routine Idle();
	Routine Blast();

	SceneObject* box = nullptr;
};
