// On boards without tourneys: waits for the end of the one in which the player stands, and says so.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Routine.h"

class LeaderBoardNews : public Component {
public:
	void OnStart() override { Wait(); }

private:
	Routine Wait();
};
