// What a tourney is about, and what the best get. It comes over the tourney's window.
#pragma once

#include "events/core/EventInfoView.h"

class LeaderBoardEvent;

class LeaderBoardInfoPopUp : public EventInfoView {
public:
	void Show(const LeaderBoardEvent& tourney);
};
