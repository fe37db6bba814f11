/*
 * Finds the rule that holds for a purpose at the player's present level and day. Rule maps each
 * purpose to its list and to a built-in fallback, and Choose or ChooseForMine picks from them. The
 * rule is worked out anew and returned by value on each call, so a level gained or a changed list
 * counts from the next question on.
 */
#include "services/ads/AdsConfig.h"

#include "framework/data/DataManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr int fourHours = 4 * 3600;

// What holds where no rules were given.
static AdRule Default(AdRule rule) {
	// An AdRule starts switched off and with upper ends of 0, so a fallback that skipped this
	// would never let IsEnableAd hold.
	rule.isEnable = true;
	rule.maxLevel = 32;
	rule.maxDayRetain = 1000;
	return rule;
}

// Where ranges overlap, the earlier rule wins. With rules for levels 1 to 5 and 6 to 10, a player
// at level 12 gets the second one, although its range has ended.
static AdRule Choose(const AdsConfig::Rules& rules, const AdRule& fallback) {
	if (rules.empty())
		return Default(fallback);
	const int level = DataManager::Level().Value();
	const int day = AnalyticsEventManager::CurrentDay();
	for (const AdRule& rule : rules)
		if (rule.minLevel <= level && level <= rule.maxLevel && rule.minDayRetain <= day && day <= rule.maxDayRetain)
			return rule;
	return rules.back();
}

// Mines know levels only, and fall back to their first rule.
static AdRule ChooseForMine(const AdsConfig::Rules& rules, const AdRule& fallback) {
	if (rules.empty())
		return Default(fallback);
	const int level = DataManager::Level().Value();
	for (const AdRule& rule : rules)
		if (rule.minLevel <= level && level <= rule.maxLevel)
			return rule;
	return rules.front();
}

// Both ends count: with 61 and 900, a timer with 61 or 900 seconds left gets the ad, one with 60
// or 901 doesn't.
bool AdRule::IsEnableAd(TimeSpan left) const {
	const double seconds = left.TotalSeconds();
	return isEnable && miniSecondsToWatchAd <= seconds && seconds <= maxSecondsToWatchAd;
}

AdRule AdsConfig::Rule(AdsRewardType purpose) const {
	// Designated initializers have to follow the order in which AdRule declares its fields.
	const AdRule instant{.resetTimeInSeconds = fourHours, .totalAd = 8, .miniSecondsToWatchAd = 61, .maxSecondsToWatchAd = 900};
	// Timers with 30 minutes to 24 hours left lose 15 minutes per ad. Between 900 and 1800 seconds
	// neither of these two fallbacks applies.
	const AdRule reduce{.resetTimeInSeconds = fourHours, .totalAd = 4, .miniSecondsToWatchAd = 1800,
						.maxSecondsToWatchAd = 86400, .timeReduceInSeconds = 900};
	switch (purpose) {
	case AdsRewardType::InstantBuild: return Choose(instantBuildingAdConfigs, instant);
	case AdsRewardType::ActiveEventInstantBuild: return Choose(activeEventInstantBuildingAdConfig, instant);
	case AdsRewardType::TimeReduce: return Choose(timeReduceBuildingAdConfigs, reduce);
	case AdsRewardType::ActiveEventTimeReduce: return Choose(activeEventTimeReduceBuildingAdConfigs, reduce);
	case AdsRewardType::ExtraEnergy:
		return Choose(energyShopAdConfigs, {.resetTimeInSeconds = fourHours, .totalAd = 4, .energyCount = 30});
	case AdsRewardType::ActiveEventExtraEnergy:
		return Choose(activeEventExtraEnergyAdConfig, {.resetTimeInSeconds = 2400, .totalAd = 2, .energyCount = 30});
	case AdsRewardType::GetIngredients:
		return Choose(ingredientsBuyAdConfigs, {.resetTimeInSeconds = fourHours, .totalAd = 4});
	case AdsRewardType::CharacterOrder:
		return Choose(characterOrderAdConfigs, {.resetTimeInSeconds = fourHours, .totalAd = 4, .miniSecondsToWatchAd = 180,
												.maxSecondsToWatchAd = 1200});
	case AdsRewardType::Mine:
		return ChooseForMine(mineAdConfigs, {.resetTimeInSeconds = fourHours, .totalAd = 4, .miniSecondsToWatchAd = 180,
											 .maxSecondsToWatchAd = 900});
	// Gets an empty rule, which is switched off and allows 0 ads.
	case AdsRewardType::Pixi: break;
	}
	return {};
}

AdRule AdsConfig::AdPassConfig() const {
	return Choose(adPassConfigs, {.unlockLevel = 4, .resetTimeInHours = 4});
}
