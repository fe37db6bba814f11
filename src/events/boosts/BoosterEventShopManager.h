// What the market sells of boosts: each for a while, for gems or in the store. What was paid in the store is given
// here, also if the store answers at a later start.
#pragma once

#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

struct BoosterEventShopConfig {
	bool isPurchaseable = true;
	int eventId = 0;
	// Of the store, where there is no price in gems.
	std::string productId;
	int timeInSeconds = 7200, gemPurchase = 0;

	TimeSpan Length() const { return TimeSpan::FromSeconds(timeInSeconds); }
	// 2d, 9h.
	static std::string ConvertSecondInDateFormetString(int timeInSecond);
};
JSON_FIELDS(BoosterEventShopConfig, isPurchaseable, eventId, productId, timeInSeconds, gemPurchase)

class BoosterEventShopManager : public Manager<BoosterEventShopManager> {
public:
	void OnCreate() override;
	void OnStart() override;

	const std::vector<BoosterEventShopConfig>& GetBoosterShopConfig() const { return boosterEventShopConfigs; }
	// Anything at all.
	bool IsEventPurchaseable() const;
	// The player has looked at the shop since a boost last began.
	bool IsBoostsTabOpened() const { return !IsEventPurchaseable() || *isTabOpened == 1; }
	void SetBoostsTabOpened(bool isOpened) { isTabOpened.Set(isOpened); }

private:
	std::vector<BoosterEventShopConfig> boosterEventShopConfigs;
	Saved<int> isTabOpened{"BoosterTabNotifyIcon", ofPlayer};
};
