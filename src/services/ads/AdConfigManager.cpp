/*
 * Keeps the rules for ads: how many rewarded ads were watched for each purpose in the current
 * period, and when the next interstitial may come. OnStart loads rules and counters and sets the
 * timers again; WatchedAd opens a period and counts, and EndPeriod clears the count. Interrupt is
 * the way in for interstitials: it checks the rules, shows the ad and starts the cool-down. Both
 * kinds of state are stored together by SaveData, after each change.
 */
#include "services/ads/AdConfigManager.h"

#include "engine/store/StoredSettings.h"
#include "framework/CoroutineRunner.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "services/ads/AdManager.h"
#include "services/analytics/AnalyticsEventManager.h"

static const std::string adsData = "Ads_Data", interstitialData = "InterstitialAdData", firstTime = "IsFirstTimeWatchAd";

void AdConfigManager::OnStart() {
	const bool isPayer = AnalyticsEventManager::ServerData().iAP_PurchaseRepeat_Count > 0;
	adsConfig = FirebaseRemoteConfig::GetRemoteData(isPayer ? "AdsConfigPayer" : "AdsConfig", adsConfig);
	interstitialAdConfig = FirebaseRemoteConfig::GetRemoteData("InterstitialAdConfig", interstitialAdConfig);
	data = FromText(PlayerPrefbsHelper::GetString(adsData), data);
	interstitialAdData = FromText(PlayerPrefbsHelper::GetString(interstitialData), interstitialAdData);

	for (auto& [purpose, counter] : data) {
		counter.endTime = TimeManager::EndWithin(counter.endTime, TimeSpan::FromSeconds(adsConfig.Rule(purpose).resetTimeInSeconds));
		// Periods that ran out while the game was closed are cleared here without onPeriodEnd. The
		// others need a new timer, as timers don't outlast a run.
		if (counter.endTime < TimeManager::Now())
			counter.adWatchCount = 0;
		else
			CoroutineRunner::WaitAndInvoke(counter.endTime, WhileAlive(this, [this, purpose = purpose] { EndPeriod(purpose); }));
	}
	if (interstitialAdData.endTime > TimeManager::Now())
		CoolDown(interstitialAdData.endTime);
	SaveData();

	LoadInterstitials();
	// Asked again at each change of level, because unlockLevel may be reached during play.
	DataManager::Level().onCurrencyChange.Add(this, [this](int) { LoadInterstitials(); });
}

void AdConfigManager::LoadInterstitials() {
	const auto& occasions = interstitialAdConfig.isActiveAd;
	const bool isAnyOn = std::any_of(occasions.begin(), occasions.end(), [](const auto& occasion) { return occasion.second; });
	if (isAnyOn && DataManager::Level().Value() >= interstitialAdConfig.unlockLevel && AdManager::Instance())
		AdManager::Instance()->LoadInterstitialAd();
}

void AdConfigManager::SaveData() const {
	PlayerPrefbsHelper::SetString(adsData, ToText(data));
	PlayerPrefbsHelper::SetString(interstitialData, ToText(interstitialAdData));
}

int AdConfigManager::WatchCount(AdsRewardType purpose) const {
	const auto counter = data.find(purpose);
	return counter == data.end() ? 0 : counter->second.adWatchCount;
}

void AdConfigManager::WatchedAd(AdsRewardType purpose) {
	AdsSaveDataConfig& counter = data[purpose];
	// Only the first ad of a period sets its end. With a reset time of 3600 seconds, ads at 12:00
	// and 12:50 are both forgotten at 13:00.
	if (counter.adWatchCount == 0) {
		counter.endTime = TimeManager::Now() + TimeSpan::FromSeconds(adsConfig.Rule(purpose).resetTimeInSeconds);
		CoroutineRunner::WaitAndInvoke(counter.endTime, WhileAlive(this, [=, this] {
			EndPeriod(purpose);
			// One flag serves all purposes, so once it is set, no later period of any purpose logs
			// this event.
			if (PlayerPrefbsHelper::GetInt(firstTime))
				return;
			PlayerPrefbsHelper::SetInt(firstTime, 1);
			AnalyticsEventManager::LogEventOf("Ads_FirstTimeWatch", EnumName(purpose), std::to_string(DataManager::Level().Value()));
		}));
	}
	++counter.adWatchCount;
	// Stored before onWatched, so that listeners already find the new count.
	SaveData();
	onWatched(purpose);
}

void AdConfigManager::EndPeriod(AdsRewardType purpose) {
	data[purpose].adWatchCount = 0;
	SaveData();
	onPeriodEnd(purpose);
}

// ---- Rewarded ads ----

static AdsRewardType OfBoard(AdsRewardType main, AdsRewardType island) {
	// The island has purposes of its own, so its ads follow their own rules and don't use up the
	// counts of the main board.
	return GameMode::Current().kind == GameMode::Island ? island : main;
}
static AdsRewardType InstantBuild() { return OfBoard(AdsRewardType::InstantBuild, AdsRewardType::ActiveEventInstantBuild); }
static AdsRewardType TimeReduce() { return OfBoard(AdsRewardType::TimeReduce, AdsRewardType::ActiveEventTimeReduce); }
AdsRewardType AdConfigManager::ExtraEnergy() { return OfBoard(AdsRewardType::ExtraEnergy, AdsRewardType::ActiveEventExtraEnergy); }

bool AdConfigManager::IsAdRewardedAvailable() const {
	return AdManager::Instance() && AdManager::Instance()->IsRewardVideoAvailable();
}

bool AdConfigManager::IsAdAvailableOnBuilding(TimeSpan left) const {
	return IsAdRewardedAvailable() && (IsAllowed(TimeReduce(), left) || IsAllowed(InstantBuild(), left));
}

// Gives the seconds to take off, 0 to finish at once, or -1 for no ad. Reducing goes first: if its
// rule holds with 1800 seconds the result is 1800, even where instant building is enabled too; if
// only the latter holds, it is 0.
int AdConfigManager::GetBuildingSubtractTime(TimeSpan left) const {
	if (const AdRule reduce = adsConfig.Rule(TimeReduce()); reduce.IsEnableAd(left))
		return std::max(reduce.timeReduceInSeconds, 0);
	return adsConfig.Rule(InstantBuild()).IsEnableAd(left) ? 0 : -1;
}

void AdConfigManager::ShowBuildingAd(TimeSpan left, const std::string& itemName, std::function<void(int)> grant) {
	// Fixed at the click and captured by value, so the player gets what was offered then, although
	// the time left goes on shrinking during the ad.
	const int promised = GetBuildingSubtractTime(left);
	if (promised < 0 || !AdManager::Instance())
		return;
	const std::string placement = promised > 0 ? "SpeedUp" : "InstantBuild";
	const std::string reported = GameMode::Current().AdName(placement);
	AdManager::LogEvent_Ads_Info(reported, "Click");
	AdManager::Instance()->ShowAD(WhileAlive(this, [=, this](bool earned) {
		if (!earned)
			return;
		AdManager::LogEvent_Ads_Info(reported, "Success");
		AnalyticsEventManager::LogEventOf("Ads_SpeedUp", promised > 0 ? "Speedup " : "InstantBuild ", itemName);
		AnalyticsEventManager::Firebase_AUD_Event(promised > 0 ? "Aud_Ad_speed_up" : "Aud_Ad_instant_build");
		// Counts for the purpose that matches the promise, and only after an ad that was earned;
		// one broken off uses up nothing.
		WatchedAd(promised > 0 ? TimeReduce() : InstantBuild());
		grant(promised);
	}), placement);
}

bool AdConfigManager::IsCharacterOrderAdAvailable(TimeSpan left) const {
	return IsAdRewardedAvailable() && IsAllowed(AdsRewardType::CharacterOrder, left);
}

bool AdConfigManager::IsExtraEnergyAdAvailable() const {
	return IsAdRewardedAvailable() && IsAllowed(ExtraEnergy());
}

bool AdConfigManager::IsIngredientsAdAvailable() const {
	return IsAdRewardedAvailable() && IsAllowed(AdsRewardType::GetIngredients);
}

bool AdConfigManager::IsAdPassEnable() const {
	return AdManager::IsAdEnable() && adsConfig.AdPassConfig().isEnable;
}

// ---- Interstitials ----

bool AdConfigManager::IsInterstitialAdAvalible(InterstitialAdType occasion) const {
	// Who has bought anything is never interrupted.
	if (StoredSettings::Main().GetInt("IapPurchaseCountt") > 0)
		return false;
	const auto active = interstitialAdConfig.isActiveAd.find(occasion);
	// An occasion that the configuration doesn't name counts as switched off.
	return active != interstitialAdConfig.isActiveAd.end() && active->second &&
		   interstitialAdData.endTime < TimeManager::Now() &&
		   DataManager::Level().Value() >= interstitialAdConfig.unlockLevel;
}

void AdConfigManager::ShowInterstitialAD() {
	CoolDown(TimeManager::Now() + CoolDownTime());
	SaveData();
}

TimeSpan AdConfigManager::CoolDownTime() const {
	return TimeSpan::FromSeconds(interstitialAdConfig.coolDownTimeInSecond);
}

void AdConfigManager::CoolDown(DateTime endTime) {
	interstitialAdData.endTime = endTime;
	// Who stays on the board gets the same time once more.
	CoroutineRunner::WaitAndInvoke(endTime, WhileAlive(this, [this] {
		// With a cool-down of 300 seconds, an ad at 12:00 blocks until 12:05, and this timer then
		// moves the end to 12:10. It sets no further timer, so the extension comes once for each
		// call of CoolDown.
		interstitialAdData.endTime = TimeManager::Now() + CoolDownTime();
		SaveData();
	}));
}

// goOn must not be empty, since it is called on both paths: at once when no ad may be shown,
// otherwise from the ad's callback, whatever its result.
void AdConfigManager::Interrupt(InterstitialAdType occasion, const std::string& adName, std::function<void()> goOn) {
	AdConfigManager* rules = Instance();
	if (!rules || !AdManager::Instance() || !rules->IsInterstitialAdAvalible(occasion))
		return goOn();
	// Holds the manager by a reference that is tested after goOn, because it may be gone by then;
	// the cool-down is skipped in that case.
	AdManager::Instance()->ShowInterstitialAd([=, rules = Ref(rules)](bool) {
		goOn();
		if (rules)
			rules->ShowInterstitialAD();
		AnalyticsEventManager::Firebase_AUD_Event(occasion == InterstitialAdType::ChestOpen ? "Ad_Interstitial_ChestOpen"
																							: "Ad_Interstitial_SourceReward");
	}, adName);
}
