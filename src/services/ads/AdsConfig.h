// How often which purpose may offer a rewarded ad, and what it does. Each purpose has a list of rules, each for a range
// of player levels and of days since the first start; see AdConfigManager.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/store/Json.h"

// The building timers and the energy shops of the islands have rules and counters of their own.
enum class AdsRewardType {
	InstantBuild, ActiveEventInstantBuild, TimeReduce, ActiveEventTimeReduce, ExtraEnergy, ActiveEventExtraEnergy,
	GetIngredients, Pixi, CharacterOrder, Mine
};
ENUM_NAMES(AdsRewardType, InstantBuild, ActiveEventInstantBuild, TimeReduce, ActiveEventTimeReduce, ExtraEnergy,
		   ActiveEventExtraEnergy, GetIngredients, Pixi, CharacterOrder, Mine)

struct AdRule {
	bool isEnable = false;
	// Of one period, which begins with the first ad.
	int resetTimeInSeconds = 0, totalAd = 0;
	// For which time left, of a timer or an order, the ad is offered.
	int miniSecondsToWatchAd = 0, maxSecondsToWatchAd = 0;
	int timeReduceInSeconds = 0;
	int energyCount = 0;
	// Of the ad pass.
	int unlockLevel = 0, resetTimeInHours = 0;
	// Where the rule applies, all ends included.
	int minLevel = 0, maxLevel = 0, minDayRetain = 0, maxDayRetain = 0;

	bool IsEnableAd(TimeSpan left) const;
};
JSON_FIELDS(AdRule, isEnable, resetTimeInSeconds, totalAd, miniSecondsToWatchAd, maxSecondsToWatchAd, timeReduceInSeconds,
			energyCount, unlockLevel, resetTimeInHours, minLevel, maxLevel, minDayRetain, maxDayRetain)

struct AdsConfig {
	using Rules = std::vector<AdRule>;

	Rules instantBuildingAdConfigs, activeEventInstantBuildingAdConfig, timeReduceBuildingAdConfigs,
			activeEventTimeReduceBuildingAdConfigs, energyShopAdConfigs, ingredientsBuyAdConfigs,
			activeEventExtraEnergyAdConfig, characterOrderAdConfigs, mineAdConfigs, adPassConfigs;

	// The rule that holds now: the first that fits the player, else the last, else a built-in one.
	AdRule Rule(AdsRewardType purpose) const;
	AdRule AdPassConfig() const;
};
JSON_FIELDS(AdsConfig, instantBuildingAdConfigs, activeEventInstantBuildingAdConfig, timeReduceBuildingAdConfigs,
			activeEventTimeReduceBuildingAdConfigs, energyShopAdConfigs, ingredientsBuyAdConfigs,
			activeEventExtraEnergyAdConfig, characterOrderAdConfigs, mineAdConfigs, adPassConfigs)
