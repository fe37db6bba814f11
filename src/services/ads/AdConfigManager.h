// Decides whether a purpose may offer a rewarded ad now, and what the ad does; how often is counted by period. It also
// decides when an interstitial may interrupt. Each board scene brings one, before whoever asks it at the start.
//
//	if (AdConfigManager::Instance()->IsExtraEnergyAdAvailable())
//		AdManager::Instance()->ShowAD(..., "EnergyShop");       // and when it was earned:
//	AdConfigManager::Instance()->WatchedAd(AdConfigManager::ExtraEnergy());
//
// For timers of buildings, ShowBuildingAd does all of it. On an island, its own rules and counters hold.
#pragma once

#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "services/ads/AdsConfig.h"

#include <functional>
#include <map>

enum class InterstitialAdType { ChestOpen, ResourceReward };
ENUM_NAMES(InterstitialAdType, ChestOpen, ResourceReward)

struct InterstitialAdConfig {
	int coolDownTimeInSecond = 0;
	int unlockLevel = 6;
	// What isn't named is off.
	std::map<InterstitialAdType, bool> isActiveAd;
};
JSON_FIELDS(InterstitialAdConfig, coolDownTimeInSecond, unlockLevel, isActiveAd)

struct AdsSaveDataConfig {
	// Of the period that the first ad began.
	DateTime endTime;
	int adWatchCount = 0;
};
JSON_FIELDS(AdsSaveDataConfig, endTime, adWatchCount)

struct InterstitialAdSaveDataConfig {
	DateTime endTime;
};
JSON_FIELDS(InterstitialAdSaveDataConfig, endTime)

class AdConfigManager : public Manager<AdConfigManager> {
public:
	// A purpose may be offered again: its count has returned to nothing.
	Signal<AdsRewardType> onPeriodEnd;
	// An ad was watched for it.
	Signal<AdsRewardType> onWatched;

	AdsConfig adsConfig;
	InterstitialAdConfig interstitialAdConfig;

	void OnStart() override;

	// ---- Rewarded ads ----

	// What every rewarded purpose needs: ads are on, and one is ready.
	bool IsAdRewardedAvailable() const;
	bool IsAdAvailableOnBuilding(TimeSpan left) const;
	// What the ad does to a building's timer: seconds to take off, 0 to finish it now, -1 if no ad applies. Ask before the
	// ad, and grant that: while it runs, the timer may leave the time for which ads are offered.
	int GetBuildingSubtractTime(TimeSpan left) const;
	// Shows the ad, counts it, and tells what was promised when it was offered. Nothing is told without a reward. The name of
	// the item is for the reports.
	void ShowBuildingAd(TimeSpan left, const std::string& itemName, std::function<void(int subtractSeconds)> grant);
	bool IsCharacterOrderAdAvailable(TimeSpan left) const;
	bool IsExtraEnergyAdAvailable() const;
	bool IsIngredientsAdAvailable() const;
	int GetAdWatchEnergyCount() const { return adsConfig.Rule(ExtraEnergy()).energyCount; }
	// Of the board that is open.
	static AdsRewardType ExtraEnergy();
	// Counts an ad that was watched.
	void WatchedAd(AdsRewardType purpose);

	bool IsAdPassEnable() const;

	// ---- Interstitials ----

	bool IsInterstitialAdAvalible(InterstitialAdType occasion) const;
	// One was shown: the next has to wait.
	void ShowInterstitialAD();
	// Shows one if that occasion allows it now, and goes on in any case, also without any rules.
	static void Interrupt(InterstitialAdType occasion, const std::string& adName, std::function<void()> goOn);

private:
	int WatchCount(AdsRewardType purpose) const;
	bool IsAllowed(AdsRewardType purpose) const { return WatchCount(purpose) < adsConfig.Rule(purpose).totalAd; }
	bool IsAllowed(AdsRewardType purpose, TimeSpan left) const {
		return adsConfig.Rule(purpose).IsEnableAd(left) && IsAllowed(purpose);
	}
	void EndPeriod(AdsRewardType purpose);
	void LoadInterstitials();
	void CoolDown(DateTime endTime);
	TimeSpan CoolDownTime() const;
	void SaveData() const;

	std::map<AdsRewardType, AdsSaveDataConfig> data;
	InterstitialAdSaveDataConfig interstitialAdData;
};
