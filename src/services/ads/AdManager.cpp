#include "services/ads/AdManager.h"

#include "engine/core/InTime.h"
#include "engine/store/ContentFile.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "framework/SoundManager.h"
#include "framework/TimeManager.h"
#include "framework/views/ToastMessageView.h"
#include "services/ServiceJournal.h"
#include "services/ads/AdView.h"
#include "services/analytics/AdjustManager.h"
#include "services/analytics/AnalyticsEventManager.h"

StandIn AdManager::service;
static constexpr float longestWait = 8;

// content/ads.json
struct AdUnits {
	std::vector<AdUnit> rewarded, interstitial;
	Json pictures;
};
JSON_FIELDS(AdUnits, rewarded, interstitial, pictures)

void AdManager::OnCreate() {
	Manager::OnCreate();
	aDTrackingRemoteConfig = FirebaseRemoteConfig::GetRemoteData("AdTrackingConfig", aDTrackingRemoteConfig);
	const auto units = ContentFile("ads.json").Read<AdUnits>();
	rewarded = AddStock(AdType::RewardedAd, units.rewarded);
	interstitials = AddStock(AdType::InterstitialAd, units.interstitial);
}

AdStock* AdManager::AddStock(AdType type, const std::vector<AdUnit>& units) {
	auto* stock = Object().AddComponent<AdStock>(type, units);
	stock->onLoad.Add(this, [this, type] {
		Report("loaded", type);
		onAdLoad(type);
	});
	return stock;
}

void AdManager::OnStart() {
	if (IsAdEnable()) {
		rewarded->Load();
		interstitials->Load();
	}
	OnLoadingDone();
}

bool AdManager::IsAdEnable() {
	return FirebaseRemoteConfig::IsFeatureEnable("AdsEnable");
}

void AdManager::LoadInterstitialAd() {
	if (IsAdEnable())
		interstitials->Load();
}

void AdManager::ShowAD(Answer successAction, const std::string& adName) {
	if (!IsAdEnable())
		return successAction(false);
	// A second press while the ad is on its way asks for nothing new.
	if (isShowing)
		return;
	LogEvent_AdsSuccessCount("Click");
	// An empty stock has a BestRevenue of 0, so a tie, or no ad at all, goes to ShowRewardAd,
	// which answers false if it has none.
	if (interstitials->BestRevenue() > rewarded->BestRevenue())
		return Play(*interstitials, std::move(successAction), adName);
	ShowRewardAd(std::move(successAction), adName);
}

void AdManager::ShowRewardAd(Answer successAction, const std::string& adName) {
	if (!rewarded->Best())
		return successAction(false);
	if (!isShowing)
		Play(*rewarded, std::move(successAction), adName);
}

// Goes on at once if there is nothing to show or another ad is up. A false from Play is turned
// into true, since the game has to continue after a failure too.
void AdManager::ShowInterstitialAd(Answer onCloseAction, const std::string& adName) {
	if (!interstitials->Best() || isShowing)
		return onCloseAction(true);
	Play(*interstitials, [onCloseAction = std::move(onCloseAction)](bool) { onCloseAction(true); }, adName);
}

void AdManager::Play(AdStock& stock, Answer answer, const std::string& adName) {
	// Copied before Take: after it, Best() gives another unit or null, while the closures below
	// still need this one.
	const AdUnit unit = *stock.Best();
	stock.Take(unit.id);
	isShowing = true;
	placement = adName;
	adShowTime = TimeManager::Now();
	// One that comes late would open over something else.
	service.Answer(InTime(*this, longestWait, [=, this, &stock](bool shown) {
		Report(shown ? "show" : "failed show", stock.type);
		if (!shown) {
			isShowing = false;
			// The unit was taken although its ad never showed, so its place has to be filled
			// again.
			stock.Load();
			answer(false);
			return onAdWatchFailed(stock.type);
		}
		const auto closed = WhileAlive(this, [=, this, &stock](bool watched) { OnClosed(stock, watched, answer); });
		if (stock.type == AdType::RewardedAd)
			ReportRevenue(unit);
		AdView* view = GlobalUIManager::GetView<AdView>();
		// Where no player can see it, it counts as watched.
		if (!view)
			return closed(true);
		if (SoundManager::Instance())
			SoundManager::Instance()->SetSountForAds(false);
		view->Show(unit, stock.type, closed);
	}, false));
}

// Condition 1 counts from adShowTime, which Play sets at the request, so the wait for the service
// is included. Closed unwatched, an ad is granted after 16 seconds but not after 10; with
// condition 2 it is granted at once.
bool AdManager::IsGranted(bool watched) const {
	const int condition = aDTrackingRemoteConfig.grantConditions;
	if (watched || condition == 0)
		return watched;
	return condition != 1 || TimeManager::Now() - adShowTime > TimeSpan::FromSeconds(15);
}

void AdManager::OnClosed(AdStock& stock, bool watched, const Answer& answer) {
	if (SoundManager::Instance())
		SoundManager::Instance()->SetSountForAds(true);
	const bool isRewarded = stock.type == AdType::RewardedAd;
	After(Object(), isRewarded ? 3 : 0, [&stock] { stock.Load(); });
	// An interstitial isn't checked: closed early, it still answers true, also where ShowAD chose
	// it for a reward.
	if (isRewarded && !IsGranted(watched)) {
		isShowing = false;
		ToastMessageView::Tell("Closed early, so no reward this time");
		return onAdWatchFailed(stock.type);
	}
	Report("reward received", stock.type);
	// The lambda holds its own copy of answer, as the reference belongs to the closure that
	// called. Until it runs, isShowing stays set.
	After(Object(), 0.1f, [=, this, &stock] {
		isShowing = false;
		answer(true);
		onAdWatched(stock.type);
		if (!isRewarded)
			return AnalyticsEventManager::Firebase_AUD_Event("Ad_Interstitial_Count");
		LogEvent_AdsSuccessCount("Success");
		AnalyticsEventManager::Firebase_AUD_Event("Aud_Ad_count");
		AnalyticsEventManager::AdWatchedCount_Event();
	});
}

// ---- Reports ----

void AdManager::LogEvent_Ads_Info(const std::string& placement, const std::string& action) {
	AnalyticsEventManager::LogEventOf("Ads_Info", placement, action);
}

void AdManager::LogEvent_AdsSuccessCount(const std::string& action) {
	AnalyticsEventManager::LogEvent("Ads_SuccessCount", {{"Count", action}});
}

void AdManager::Report(const std::string& action, AdType type) const {
	if (AnalyticsEventManager::IsEnableEvent())
		ServiceJournal::Write("second analytics", "ad",
							  {{"action", action}, {"type", EnumName(type)}, {"placement", placement}});
}

void AdManager::ReportRevenue(const AdUnit& unit) {
	const double ecpm = unit.revenue * 100000;
	if (ecpm > 250000)
		return;
	for (const int dollars : {1000, 500, 100, 10})
		if (ecpm > dollars * 100)
			AnalyticsEventManager::LogRevenue(fmt::format("CPM_greaterthan_{}", dollars), unit.revenue);
	AdjustManager::TrackAdRevenue(unit.revenue, unit.network, unit.id);
}
