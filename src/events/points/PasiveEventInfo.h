// What a points event is about.
#pragma once

#include "events/core/EventInfoView.h"

class RoadEvent;

class PasiveEventInfo : public EventInfoView {
public:
	PasiveEventInfo() { manageQueue = true; }

	void Show(const RoadEvent& event);
};
