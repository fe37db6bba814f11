// What happens when the player runs short of something: an offer steps in, or the shop opens where it is sold. Also opens
// those shops from the counters. Energy is that of the board that is open.
#pragma once

#include "engine/core/Component.h"

class Shortages : public Component {
public:
	void OnStart() override;
};
