// Progress is never lost in silence: tells the player, once, when the saved game or a part of it could not be read, and
// when the game can't be saved any more. Stands in the base scene and waits until a board can be seen.
#pragma once

#include "engine/core/Routine.h"

class SavedGameWatch : public Component {
public:
	void OnStart() override { Watch(); }

private:
	Routine Watch();
};
