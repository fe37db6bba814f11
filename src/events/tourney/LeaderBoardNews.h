// On boards without tourneys: says when the one is over in which the player stands, also if that was in the night.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Routine.h"

class LeaderBoardNews : public Component {
public:
	void OnStart() override { Wait(); }

private:
	Routine Wait();
};
