/*
 * Fills the info view with an event's translated name and description, its logo, its walker and
 * its dates.
 */
#include "events/points/PasiveEventInfo.h"

#include "events/core/RoadEvent.h"
#include "framework/views/Localized.h"

void PasiveEventInfo::Show(const RoadEvent& event) {
	const RoadEventContent& content = event.content;
	EventInfoView::Show({Localized::Translate(content.eventName), Localized::Translate(content.eventDiscription), content.logo, content.walker},
						event.dates);
}
