// What the main board knows of the map game. As soon as the player may go there, knows all that is taught at home, and hasn't
// been there yet, the travel window opens by itself, once, and a finger shows the way. Later the day's tasks lead there, too.
#pragma once

#include "engine/core/Routine.h"

class MapAtHome : public Component {
public:
	void OnStart() override;

private:
	Routine Invite();
};
