// Explains the pass of an event.
#pragma once

#include "framework/views/PopupView.h"

class GoldenTicketInfoView : public PopupView {
public:
	void Build() override;
};
