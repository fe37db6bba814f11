// An island's ad pixies: each offers three gifts that are drawn anew. Only so many are watched in one visit, and in one day.
#pragma once

#include "production/pixies/AdPixies.h"

class ActiveEventAdPixies : public AdPixies {
public:
	void WatchedAd(const RewardConfig& reward) override;
	std::vector<RewardConfig> GetAdPixiRewardData() const override;

private:
	int WatchedToday() const;

	int adPixiPerSession = 0;
	Saved<int> adPixiPerDay{"adPixiPerDay"};
	Saved<DateTime> adPixiResetTime{"adPixiResetTimerKey"};
};
