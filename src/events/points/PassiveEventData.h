// The points events as content/events/points.json describes them, by the names under which the calendar plans them.
#pragma once

#include "events/core/RoadEvent.h"

struct PassiveEventData : RoadEventContent {
	static const OrderedMap<std::string, PassiveEventData>& All();
	// The first one for a kind that is gone: what was won in it is still paid.
	static const PassiveEventData& Of(const std::string& kind);

	// Of content/offers.json; it runs from the first completed stage on. 0: none.
	int IapOfferID = 0;
};
JSON_FIELDS(PassiveEventData, ROAD_CONTENT_FIELDS, IapOfferID)
