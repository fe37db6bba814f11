// A gift box that breathes while it waits, and bursts when it is opened.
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

private:
	void StopEffect();
	Routine Idle();
	Routine Blast();

	SceneObject* box = nullptr;
};
