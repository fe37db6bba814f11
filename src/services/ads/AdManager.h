// Shows ads for whoever offers one. A rewarded request hears true when the reward was earned and false when there was no
// ad to show; a player who closes the ad early has earned nothing and can ask again, so nothing is answered then. An
// interstitial's answer means: go on with what the ad interrupted.
//
//	AdManager::Instance()->ShowAD(WhileAlive(this, [this](bool earned) { if (earned) Refill(); }), "EnergyShop");
//
// Whether and how often something may offer an ad is up to AdConfigManager.
#pragma once

#include "engine/store/StandIn.h"
#include "framework/Manager.h"
#include "services/ads/AdStock.h"

#include <functional>
#include <string>

struct ADTrackingRemoteConfig {
	// When a closed ad counts as watched: 0 when the service says so, 1 also after 15 seconds, anything else always.
	int grantConditions = 0;
};
JSON_FIELDS(ADTrackingRemoteConfig, grantConditions)

class AdManager : public Manager<AdManager> {
public:
	using Answer = std::function<void(bool)>;

	// An ad has arrived; was watched; could not be shown or was closed early. What waits for an ad follows these.
	Signal<AdType> onAdLoad, onAdWatched, onAdWatchFailed;

	ADTrackingRemoteConfig aDTrackingRemoteConfig;

	// Plays the part of the ad service: offline it has no ads, a failure is an ad that doesn't load or can't be shown.
	static StandIn service;

	void OnCreate() override;
	void OnStart() override;

	static bool IsAdEnable();
	bool IsRewardVideoAvailable() const { return IsAdEnable() && rewarded->Best(); }
	// From the request until the answer, or until an ad without one is gone.
	bool IsShowing() const { return isShowing; }

	// For a rewarded purpose, whichever ad pays more; the name of the placement goes to analytics.
	void ShowAD(Answer successAction, const std::string& adName);
	void ShowRewardAd(Answer successAction, const std::string& adName);
	void ShowInterstitialAd(Answer onCloseAction, const std::string& adName);
	void LoadInterstitialAd();

	// An ad button was pressed ("Click"), and the ad was watched ("Success").
	static void LogEvent_Ads_Info(const std::string& placement, const std::string& action);

private:
	AdStock* AddStock(AdType type, const std::vector<AdUnit>& units);
	void Play(AdStock& stock, Answer answer, const std::string& adName);
	void OnClosed(AdStock& stock, bool watched, const Answer& answer);
	bool IsGranted(bool watched) const;
	void Report(const std::string& action, AdType type) const;
	static void ReportRevenue(const AdUnit& unit);
	static void LogEvent_AdsSuccessCount(const std::string& action);

	AdStock *rewarded = nullptr, *interstitials = nullptr;
	bool isShowing = false;
	// Of the last ad.
	std::string placement = "Init";
	DateTime adShowTime;
};
