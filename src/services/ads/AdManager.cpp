#include "services/ads/AdManager.h"

#include "framework/FirebaseRemoteConfig.h"
#include "framework/SoundManager.h"
#include "services/ServiceJournal.h"

StandIn AdManager::service;

void AdManager::OnStart() {
	OnLoadingDone();
	if (IsAdEnable())
		service.Answer(WhileAlive(this, [this](bool reached) {
			if (reached)
				onAdLoad(AdType::RewardedAd), onAdLoad(AdType::InterstitialAd);
		}));
}

bool AdManager::IsAdEnable() {
	return FirebaseRemoteConfig::IsFeatureEnable("AdsEnable");
}

bool AdManager::IsRewardVideoAvailable() const {
	return IsAdEnable() && !service.offline;
}

void AdManager::ShowAD(Answer successAction, const std::string& adName) {
	ShowRewardAd(std::move(successAction), adName);
}

void AdManager::ShowRewardAd(Answer successAction, const std::string& adName) {
	if (service.offline)
		return successAction(false);
	Play(AdType::RewardedAd, adName, std::move(successAction));
}

void AdManager::ShowInterstitialAd(Answer onCloseAction, const std::string& adName) {
	if (service.offline)
		return onCloseAction(true);
	Play(AdType::InterstitialAd, adName, [onCloseAction = std::move(onCloseAction)](bool) { onCloseAction(true); });
}

void AdManager::Play(AdType type, const std::string& adName, Answer answer) {
	if (SoundManager::Instance())
		SoundManager::Instance()->SetSountForAds(false);
	service.Answer(WhileAlive(this, [=, this](bool watched) {
		if (SoundManager::Instance())
			SoundManager::Instance()->SetSountForAds(true);
		ServiceJournal::Write("ads", adName, {{"type", ToJson(type)}, {"watched", watched}});
		answer(watched);
		watched ? onAdWatched(type) : onAdWatchFailed(type);
	}));
}
