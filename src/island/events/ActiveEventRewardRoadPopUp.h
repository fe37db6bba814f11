// The road of an island event. At home it leads to the island; there it tells what the island is about.
#pragma once

#include "events/core/RewardRoadView.h"

class ActiveEventRewardRoadPopUp : public RewardRoadView {
public:
	void OnShowStart() override;

private:
	std::string ShowText() const override;
	void OnShowButtonClick() override;
	std::string PointerShownKey() const;
};
