// The area of the seasonal event is simply there.
#pragma once

#include "board/cells/BaseAreaUnlocker.h"

class SeasonalEventAreaUnlocker : public BaseAreaUnlocker {
public:
	void Init(Area& newArea) override;
};
