// What happens when the player runs short of something: an offer steps in, or the shop opens where it is sold. Also opens
// those shops from the counters. Belongs to the scene of the main board.
#pragma once

#include "engine/core/Component.h"

class Shortages : public Component {
public:
	void OnStart() override;
};
