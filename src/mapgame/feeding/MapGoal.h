// On the map, water is what there is to work with: the visit is over when none is left, and all wells are filling up again.
#pragma once

#include "tutorial/NextGoal.h"

class MapGoal : public NextGoal {
	bool IsWorkOver() const override;
};
