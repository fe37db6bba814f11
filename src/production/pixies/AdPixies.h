// Sends an ad pixie with the waves of pixies and keeps count of what they have given: remote configuration says how often
// each gift may be given in one period, which begins with the first.
//
// The side games bring subclasses with gifts and a count of their own.
#pragma once

#include "board/items/RewardConfig.h"
#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

#include <map>

class Pixi;

// Item id -> level -> number.
using ItemCounts = std::map<int, std::map<int, int>>;

struct PixiAdConfig {
	bool isEnable = false;
	int resetTimeInSeconds = 0;
	// What isn't named is not limited.
	ItemCounts itemIdLevelWithCountRemoteConfig;
};
JSON_FIELDS(PixiAdConfig, isEnable, resetTimeInSeconds, itemIdLevelWithCountRemoteConfig)

struct AdPixiSaveDataConfig {
	DateTime endTime;
	ItemCounts itemIdLevelWithCounts;
};
JSON_FIELDS(AdPixiSaveDataConfig, endTime, itemIdLevelWithCounts)

class AdPixies : public Manager<AdPixies> {
public:
	void OnStart() override;

	// One pixie soon, if an ad is ready and some gifts may be given.
	void CreateAdPixi();
	// The gift was given.
	virtual void WatchedAd(const RewardConfig& reward);
	// What a pixie would offer now; empty if there is nothing to give.
	virtual std::vector<RewardConfig> GetAdPixiRewardData() const;
	// Under which the ad is reported.
	static std::string Placement();

private:
	bool IsAllowed(const RewardConfig& reward) const;
	bool IsCounting() const;

	PixiAdConfig remoteConfig;
	Saved<AdPixiSaveDataConfig> saveData{"Ad_PIXI_Data", besideBoard};
};
