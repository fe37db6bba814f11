// What is saved of the energy shop.
#pragma once

#include "engine/store/Json.h"

struct EnergyShopData {
	// The end of the window in which a free spin waits, or the start of the next one.
	DateTime endTimeForResetSpinWheel;
	// When the price of the energy pack falls back; not set while it is the lowest.
	DateTime endTimeForAdvancePack;
	DateTime adResetTime;
	// Or no window is open.
	bool isClaimSpinReward = false;
	int advancePackBuyCount = 0;
	int selectedindexForSpinActiveTime = 0;
	int adWatchCount = 0;
	// Sets of turns on the premium wheel, and turns left in the present one.
	int premiumSpinTotalAttempts = -1, premiumSpinRemainingTurns = 0;
	// The first free spin, which waits at any hour, was taken.
	bool isTutorialComplete = false;
};
JSON_FIELDS(EnergyShopData, endTimeForResetSpinWheel, endTimeForAdvancePack, adResetTime, isClaimSpinReward, advancePackBuyCount,
			selectedindexForSpinActiveTime, adWatchCount, premiumSpinTotalAttempts, premiumSpinRemainingTurns, isTutorialComplete)
