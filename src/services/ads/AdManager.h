// Shows ads for whoever offers one, and answers each request once. A rewarded request hears whether the reward was
// earned; an interstitial's answer means: go on with what the ad interrupted.
//
//	AdManager::Instance()->ShowAD([this](bool earned) { if (earned) Refill(); }, "EnergyShop");
#pragma once

#include "engine/core/Signal.h"
#include "engine/store/Json.h"
#include "engine/store/StandIn.h"
#include "framework/Manager.h"

#include <functional>
#include <string>

enum class AdType { RewardedAd, InterstitialAd, BannerAd };
ENUM_NAMES(AdType, RewardedAd, InterstitialAd, BannerAd)

class AdManager : public Manager<AdManager> {
public:
	using Answer = std::function<void(bool)>;

	Signal<AdType> onAdLoad, onAdWatched, onAdWatchFailed;

	// Plays the part of the ad service: offline there is no ad to show, a failure is an ad that broke off.
	static StandIn service;

	void OnStart() override;

	static bool IsAdEnable();
	bool IsRewardVideoAvailable() const;
	// For a rewarded purpose; the name of the placement goes to analytics.
	void ShowAD(Answer successAction, const std::string& adName);
	void ShowRewardAd(Answer successAction, const std::string& adName);
	void ShowInterstitialAd(Answer onCloseAction, const std::string& adName);

private:
	void Play(AdType type, const std::string& adName, Answer answer);
};
