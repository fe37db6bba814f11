// A popup that holds the start of the game: nothing but what it asks for lets the player go on.
#pragma once

#include "framework/views/PopupView.h"

class GateView : public PopupView {
public:
	GateView() { enableBackButton = false; }
	void OnBackgroundClick() override {}

protected:
	Built<Panel> BuildGate(float width, float height, const std::string& title = {});
};
