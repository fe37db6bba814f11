/*
 * Listens to spending, purchases, watched ads and the tutorial on an island and turns them into
 * analytics events. OnStart makes the connections; from there, spending goes into saved totals per
 * event, while single happenings are counted in uniqueData and reported at once. Report and
 * UniqeDataEvent take the event's name from the open island's ActiveEventDataManager. ReportTotal
 * gets id and name from its caller instead, so it also works at home, and it erases the totals it
 * has sent.
 */
#include "island/events/ActiveEventAnalyticEventHelper.h"

#include "board/items/ResourceManager.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/market/MarketManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "island/events/ActiveEventDataManager.h"
#include "services/ads/AdConfigManager.h"
#include "services/analytics/AnalyticsEventManager.h"

using Totals = std::map<std::string, int>;

static const std::string coinName = "ActiveEvent_Coin", energyName = "ActiveEvent_Energy", gemName = "ActiveEvent_Gem";

// The event's id is part of the key, so the spending of two islands is never added together.
static Saved<Totals> TotalOf(const std::string& eventId) {
	return Saved<Totals>(eventId + "EventTotalCurruncySpend", ofPlayer);
}

void ActiveEventAnalyticEventHelper::OnStart() {
	CountSpending(DataManager::Coin(), coinName);
	CountSpending(DataManager::Gems(), gemName);
	CountSpending(ActiveEventDataManager::EventEnergy(), energyName);
	MarketManager::Instance()->onGiven.Add(this, [this](int itemId, int level) {
		Report("MarketData", ResourceManager::Instance()->GetReportName(itemId, level));
		UniqeDataEvent(ActiveEventUniqeDataType::Market);
	});
	// Ads are watched for other purposes too; those are left out here.
	AdConfigManager::Instance()->onWatched.Add(this, [this](AdsRewardType purpose) {
		if (purpose != AdsRewardType::ActiveEventExtraEnergy)
			return;
		UniqeDataEvent(ActiveEventUniqeDataType::Energy_Ads);
		Report("AdsData", "ActiveEventEnergyShop", std::to_string(AdConfigManager::Instance()->GetAdWatchEnergyCount()));
	});
	BalloonHelper::Instance()->onSold.Add(this, [this] {
		Report("IAP", "Balloon IAP");
		UniqeDataEvent(ActiveEventUniqeDataType::Balloon_purchase);
	});
	EnergyShopManager::Instance()->onAdvancePackSold.Add(this, [this](int coins) {
		// Coin prices outside these three are not counted.
		for (const auto& [price, type] : {std::pair(350, ActiveEventUniqeDataType::Energy_350), {700, ActiveEventUniqeDataType::Energy_700},
										  {1050, ActiveEventUniqeDataType::Energy_1050}})
			if (coins == price)
				UniqeDataEvent(type);
	});
	TutorialProgress::onTutorialStepStart.Add(this, [](int tutorialId, int step) {
		if (tutorialId == 0 && step == 0)
			Report("RewardRoad", "Start");
	});
}

void ActiveEventAnalyticEventHelper::Report(const std::string& what, const std::string& value, const std::string& detail) {
	const std::string& name = ActiveEventDataManager::Instance()->event.eventName;
	// For an event named Beach, "AdsData" with value "Shop" and detail "3" is logged as
	// ActiveEvent_AdsData with Beach = Shop, and as the single text "Beach:Shop:3". Without a
	// detail the text ends after "Shop".
	AnalyticsEventManager::LogEvent("ActiveEvent_" + what, {{name, value}}, name + ":" + value + (detail.empty() ? "" : ":" + detail));
}

void ActiveEventAnalyticEventHelper::CountSpending(Currency& currency, const std::string& name) {
	// The name is copied because the listener outlives this call. The event's key is looked up at
	// the time of spending.
	currency.onCurrencySpend.Add(this, [name](int amount, Vec3) {
		TotalOf(ActiveEventDataManager::Instance()->event.DataSaveKey()).Change([&](Totals& totals) { totals[name] += amount; });
	});
}

void ActiveEventAnalyticEventHelper::UniqeDataEvent(ActiveEventUniqeDataType type) {
	const std::string name = EnumName(type), &eventName = ActiveEventDataManager::Instance()->event.eventName;
	int count = 0;
	// A type not seen before starts at 0 and is raised first, so its first report carries 1.
	uniqueData.Change([&](Totals& counts) { count = ++counts[name]; });
	Report("UniqueData", name, std::to_string(count));
	AnalyticsEventManager::LogEventOf("ActiveEventEnergyShopInfo", eventName, name);
}

void ActiveEventAnalyticEventHelper::ReportTotal(const std::string& eventId, const std::string& eventName) {
	Saved<Totals> saved = TotalOf(eventId);
	// Works on a copy: looking up a currency that was never spent adds a 0 to it, and the saved
	// totals stay untouched.
	Totals totals = *saved;
	const auto report = [&](const char* parameter, const char* detail, int amount, int step) {
		const std::string range = std::to_string(AnalyticsEventManager::Range(amount, step));
		AnalyticsEventManager::LogEvent("ActiveEvent_TotalCurrencySpend", {{eventName + parameter, range}}, eventName + detail + range);
	};
	report("_enerygRange", ":Energy :", totals[energyName], 200);
	report("_coinRange", ":Coin :", totals[coinName], 350);
	report("_gemRange", ":Gem :", totals[gemName], 50);
	// After this a further report for the same event would start from zero, so the three reports
	// come first.
	saved.Forget();
}
