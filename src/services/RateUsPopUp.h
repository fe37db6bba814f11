// Asks whether the player likes the game: who does may say so in public, who doesn't may tell us.
#pragma once

#include "framework/views/PopupView.h"

class RateUsPopUp : public PopupView {
public:
	// After everybody else has spoken.
	RateUsPopUp() {
		manageQueue = true;
		queuePriority = -2;
	}
	void Build() override;
};
