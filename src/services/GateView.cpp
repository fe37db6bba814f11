/*
 * Builds a popup and removes its close button, so that it can't be dismissed there.
 */
#include "services/GateView.h"

Built<Panel> GateView::BuildGate(float width, float height, const std::string& title) {
	Panel* panel = BuildPopup(width, height, title);
	closeButton->Object().Destroy();
	return {panel->Object(), panel};
}
