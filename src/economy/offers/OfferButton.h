// A running offer on the main screen, with the time that it has left.
#pragma once

#include "framework/hud/HudButton.h"

struct OfferConfig;

class OfferButton : public HudButton {
public:
	explicit OfferButton(const OfferConfig& offer);
	void OnCreate() override;

private:
	const OfferConfig& offer;
};
