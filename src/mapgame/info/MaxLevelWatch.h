// Lets MetaMaxLevelView follow the celebration of the map's last level.
#pragma once

#include "engine/core/SceneObject.h"

class MaxLevelWatch : public Component {
public:
	void OnStart() override;
};
