// The pixies of the map game: only those with gifts, one at a time, and a few in each visit and each day. They bring plants
// that the player knows, and a basket.
#pragma once

#include "engine/core/Routine.h"
#include "production/pixies/AdPixies.h"
#include "production/pixies/PixiHelper.h"

struct MetaAdPixiRemoteDataConfig {
	int maxAdPixiPerSession = 4, maxAdPixiPerDay = 4, resetHourForAdPixi = 24;
	// From the first number on, and less than the second.
	int minAdPixiCount = 1, maxAdPixiCount = 1;
	int minWaitInSecondForFirstPixi = 0, maxWaitInSecondForFirstPixi = 30, newPixiSpawnTime = 60;
};
JSON_FIELDS(MetaAdPixiRemoteDataConfig, maxAdPixiPerSession, maxAdPixiPerDay, resetHourForAdPixi, minAdPixiCount, maxAdPixiCount,
			minWaitInSecondForFirstPixi, maxWaitInSecondForFirstPixi, newPixiSpawnTime)

// Sends none by itself.
struct MetaPixies : PixiHelper {
	void OnStart() override {}
};

class MetaPixiHelper : public AdPixies {
public:
	void OnStart() override;
	void WatchedAd(const RewardConfig& reward) override;

protected:
	std::vector<RewardConfig> GetAdPixiRewardData() const override;

private:
	Routine SendPixies();

	MetaAdPixiRemoteDataConfig config;
	int adPixiPerSession = 0;
	Saved<int> adPixiPerDay{"metaAdPixiPerDay"};
	Saved<DateTime> adPixiResetTime{"MetaAdPixiResetTimerKey"};
};
