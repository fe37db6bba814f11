// A bar that shows how far something is. It glides to a new value.
#pragma once

#include "engine/core/Tween.h"
#include "engine/ui/Theme.h"
#include "engine/ui/Widget.h"

class FillBar : public Widget {
public:
	explicit FillBar(BarRole role = BarRole::Progress) : role(role) {}

	BarRole role;

	// From 0 to 1.
	void SetValue(float newValue, float seconds = 0);
	float Value() const { return value; }

	void Draw(DrawList& list) override;

private:
	float value = 0, shown = 0;
	Tween motion;
};
