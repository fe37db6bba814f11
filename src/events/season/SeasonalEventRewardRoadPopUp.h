// The road of a season. Its first stop holds what doesn't depend on pieces: the free chest, and the pass's reward of each day.
// The bar at the top shows how far the next land on the festival's island is healed.
#pragma once

#include "events/core/RewardRoadView.h"

class SeasonalEvent;

class SeasonalEventRewardRoadPopUp : public RewardRoadView {
public:
	SeasonalEventRewardRoadPopUp() { firstStage = 1; }
	void OnShowStart() override;

protected:
	std::string ShowText() const override { return "Find"; }
	void OnShowButtonClick() override;
	std::vector<RoadStop> Stops() const override;
	void ShowProgress() override;
	void OnPress(int stop, bool isOfPass) override;
	float Focus() const override;
	void TellMissing(const EventRewardConfig& stage) const override;

private:
	SeasonalEvent& Season() const;
	Routine CountDown();

	Routine counting;
	// Seasons whose road was shown.
	std::set<int> shownSeasons;
};
