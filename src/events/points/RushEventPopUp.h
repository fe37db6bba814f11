// The road of a points event. Complete, it offers the pass before it closes for good.
#pragma once

#include "events/core/RewardRoadView.h"

class RushEventPopUp : public RewardRoadView {
public:
	void OnViewShowDone() override;

private:
	std::string ShowText() const override { return "Show"; }
	void OnShowButtonClick() override;
};
