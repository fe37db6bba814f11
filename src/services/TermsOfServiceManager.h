// Holds the start of the game until the player has agreed to the terms of service, where remote configuration asks for
// that. It is asked once on each device.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

class TermsOfServiceManager : public Manager<TermsOfServiceManager> {
public:
	void OnCreate() override;
	void AgreeTermsOfService();

private:
	Routine Ask();
};
