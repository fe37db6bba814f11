// The road of a points event.
#pragma once

#include "events/core/RewardRoadView.h"

class RushEventPopUp : public RewardRoadView {
	std::string ShowText() const override { return "Show"; }
	void OnShowButtonClick() override;
};
