// Asks a new player to agree to the terms of service. Both texts can be read before.
#pragma once

#include "services/GateView.h"

class TermsOfServiceView : public GateView {
public:
	void Build() override;
};
