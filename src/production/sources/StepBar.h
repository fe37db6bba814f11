// A row of segments, one for each step of a job. Those that are left shine, and the one whose turn it is blinks.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Widget.h"

class StepBar : public Widget {
public:
	// How many there are, and how many are left.
	void SetSize(int newSize) { size = newSize; }
	void SetCount(int newCount);

	void Draw(DrawList& list) override;

private:
	int size = 1, count = 1;
	// The segment that was just lost flares up: from 1 to 0.
	float flare = 0;
	Tween flaring;
};
