/*
 * Reports what players do to two analytics services, and keeps the few counters that must outlast
 * a session. OnCreate loads those counters, works out the day since the first start and follows
 * the popups; OnStart follows levels, gems and tutorials and sends the start report. Most reports
 * go through LogEvent, which feeds both services if IsEnableEvent allows it. Firebase_AUD_Event
 * and LogRevenue ask only for a FirebaseManager, and the resource and business reports only for
 * the right package id. The counters live in analyticsServerData and have to be saved after each
 * change.
 */
#include "services/analytics/AnalyticsEventManager.h"

#include "engine/store/LaterContent.h"
#include "framework/DeviceManager.h"
#include "framework/GameMode.h"
#include "framework/GameSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/BaseView.h"
#include "services/ServiceJournal.h"
#include "services/analytics/AdjustManager.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/remoteconfig/FirebaseManager.h"

static const std::string dataKey = "AnalyticsData";

void AnalyticsEventManager::OnCreate() {
	Manager::OnCreate();
	// A second instance stops here; otherwise it would subscribe as well, and each popup would be
	// reported twice.
	if (Instance() != this)
		return;
	analyticsServerData = FromText(PlayerPrefbsHelper::GetSavedString(dataKey), analyticsServerData);
	analyticsServerData.appVersion = GameSettings::Get().applicationVersion;
	const DateTime now = TimeManager::Now();
	if (!analyticsServerData.firstTimeGameOpenTime.IsSet())
		analyticsServerData.firstTimeGameOpenTime = now.Date();
	// The first start is stored as its date without the time, so days change at midnight. Someone
	// who first played on Monday at 23:00 and returns on Tuesday at 01:00 is 25 hours past
	// Monday's start, and so on day 1.
	currentDay = int((now - analyticsServerData.firstTimeGameOpenTime).TotalDays());
	SaveAnalyticsDataToLocalData();

	// The details are given explicitly because the default id holds values without parameter
	// names: opening and closing the same view would both read as Popup_Info and the view's name.
	BaseView::onViewShow.Add(this, [](BaseView* view) {
		LogEvent("Popup_Info", {{"ViewOpen", view->TypeName()}}, "ViewOpen:" + view->TypeName());
	});
	BaseView::onViewHide.Add(this, [](BaseView* view) {
		LogEvent("Popup_Info", {{"ViewClose", view->TypeName()}}, "ViewClose:" + view->TypeName());
	});
}

void AnalyticsEventManager::OnStart() {
	DataManager::Level().onCurrencyChange.Add(this, LogEvent_LevelUpData);
	DataManager::Gems().onCurrencySpend.Add(this, [](int, Vec3) { Firebase_AUD_Event("Aud_Gems_spent"); });
	// The main board and the map game report under different event names; in other modes nothing
	// is sent.
	TutorialProgress::onTutorialStepStart.Add(this, [](int tutorialId, int step) {
		if (GameMode::Current().kind == GameMode::MainBoard)
			LogEvent("Tutorial", {{"Tutorial", fmt::format("Tutorial_{}_{}", tutorialId, step)}});
		else if (GameMode::Current().kind == GameMode::MapGame)
			LogEvent("ZivedeRuzizad_Tutorial", {{"MetaTutorial", fmt::format("MetaTutorial_{}_{}", tutorialId, step)}});
	});
	ReportStart();
}

void AnalyticsEventManager::SaveAnalyticsDataToLocalData() const {
	PlayerPrefbsHelper::SetString(dataKey, ToText(analyticsServerData));
}

// Callers get a reference in any case. The empty data is static, so it stays valid without an
// instance.
const AnalyticsServerData& AnalyticsEventManager::ServerData() {
	static const AnalyticsServerData none;
	return Instance() ? Instance()->analyticsServerData : none;
}

// ---- The ways to report ----

bool AnalyticsEventManager::IsEnableEvent() {
	// The check for FirebaseManager is more than a switch: LogEvent goes on to
	// ReportToMainService, which uses the instance without asking.
	return Instance() && FirebaseManager::Instance() && DeviceManager::IsPackageIdSame() &&
		   !(DeviceManager::Instance() && DeviceManager::Instance()->IsDeveloper());
}

void AnalyticsEventManager::ReportToSecondService(const std::string& id, Json details) {
	ServiceJournal::Write("second analytics", id, std::move(details));
}

// The caller must have made sure that FirebaseManager::Instance() exists, as LogEvent,
// Firebase_AUD_Event and LogRevenue do by a check and ReportStart by waiting.
static void ReportToMainService(const std::string& name, const AnalyticsEventManager::Parameters& parameters) {
	FirebaseManager::Instance()->firebaseAnalytics->LogEventWithParameters(name, parameters);
}

void AnalyticsEventManager::LogEvent(const std::string& name, const Parameters& parameters,
									 const std::string& details) {
	if (!IsEnableEvent())
		return;
	ReportToMainService(name, parameters);
	// The second service gets a single text instead of parameters. Ads_SuccessCount with Count =
	// Click becomes Ads_SuccessCount:Click; if details are given, they replace the values.
	std::string id = name;
	if (!details.empty())
		id += ":" + details;
	else
		for (const auto& [parameter, value] : parameters)
			id += ":" + value;
	ReportToSecondService(id);
}

void AnalyticsEventManager::Firebase_AUD_Event(const std::string& name) {
	if (!FirebaseManager::Instance())
		return;
	ReportToMainService(name, {});
	// The event also marks the user with a property of the same name, so that users can be grouped
	// by it.
	FirebaseManager::Instance()->firebaseAnalytics->SetUserProperty(name, name + "___");
}

void AnalyticsEventManager::MarketingEvent(const std::string& name) {
	Firebase_AUD_Event(name);
	ServiceJournal::Write("social network", name);
}

void AnalyticsEventManager::LogResourceEvent(bool isSource, const std::string& currency, float amount,
											 const std::string& itemType, const std::string& itemId) {
	if (DeviceManager::IsPackageIdSame())
		ReportToSecondService(isSource ? "source" : "sink",
							  {{"currency", currency}, {"amount", amount}, {"itemType", itemType}, {"itemId", itemId}});
}

void AnalyticsEventManager::LogGemsHere(bool isSource, int amount, const std::string& why, const std::string& itemId) {
	// Nobody counts these.
	static const std::set<std::string> unreported{"collectEvent mapItem", "skipMeta source", "skipMeta building", "tradeMeta balloon"};
	// The list above is compared with the name that ReportName makes for the current mode,
	// followed by a space and the item id. If such a name changes, its entry has to change too.
	const std::string type = GameMode::Current().ReportName(why);
	if (!unreported.contains(type + " " + itemId))
		LogResourceEvent(isSource, "Gems", float(amount), type, itemId);
}

// ---- Purchases ----

// content/business-events.json: how the second service files each product.
struct BusinessEvent {
	std::string itemType, itemId, cardType;
};
JSON_FIELDS(BusinessEvent, itemType, itemId, cardType)
static const LaterContent later{[] { ContentFile("business-events.json").Read<std::map<std::string, BusinessEvent>>(); }};

void AnalyticsEventManager::LogBusinessEvent(const std::string& currency, double price, const std::string& productId,
											 const std::string& receipt) {
	if (!DeviceManager::IsPackageIdSame())
		return;
	// Read once, at the first purchase reported. A product that isn't listed is still reported,
	// with empty item and card types.
	static const auto events = ContentFile("business-events.json").Read<std::map<std::string, BusinessEvent>>();
	const auto found = events.find(productId);
	const BusinessEvent event = found == events.end() ? BusinessEvent() : found->second;
	// Whole cents, rounded: 19.99 * 100 falls just short of 1999 in binary, and cutting it off
	// would report 1998.
	ReportToSecondService("business", {{"currency", currency}, {"amount", std::llround(price * 100)},
									   {"itemType", event.itemType}, {"itemId", event.itemId},
									   {"cartType", event.cardType}, {"receipt", receipt}});
}

void AnalyticsEventManager::LogEvent_IAP_PurchaseRepeat() {
	if (!Instance())
		return;
	// Counted and saved before the report, so the number stays right even while LogEvent sends
	// nothing.
	const int count = ++Instance()->analyticsServerData.iAP_PurchaseRepeat_Count;
	Instance()->SaveAnalyticsDataToLocalData();
	LogEvent("IAP_PurchaseRepeat", {{"IAP_PurchaseRepeat", std::to_string(count)}});
}

// The revenue parameter is a whole number in units of 1/100000 dollar, or cents per thousand ads:
// 0.02 dollars gives 2000.
void AnalyticsEventManager::LogRevenue(const std::string& name, double revenue) {
	if (FirebaseManager::Instance())
		ReportToMainService(name, {{"currency", "USD"}, {"value", fmt::format("{}", revenue)},
								   {"revenue", std::to_string(int(revenue * 100000))},
								   {"revenue_cumulative", fmt::format("{}", revenue)}});
}

void AnalyticsEventManager::AdWatchedCount_Event() {
	if (!Instance() || !DeviceManager::IsPackageIdSame())
		return;
	const int count = ++Instance()->analyticsServerData.ad_Watched_Count;
	Instance()->SaveAnalyticsDataToLocalData();
	// Only these counts are marketing events, so the fourth ad makes none. AdjustManager hears
	// every count and decides by its own tokens.
	if (std::set{1, 2, 3, 5, 10, 15, 20}.contains(count))
		MarketingEvent("RewardVideo_Watch_Count_" + std::to_string(count));
	AdjustManager::TrackRewardedAdWatchEvent(count);
}

// ---- What the manager itself reports ----

int AnalyticsEventManager::Range(int amount, int step) {
	// Gives the upper end of the range that holds the amount, or 0 for amounts up to 1. With a
	// step of 50, 2 to 51 give 51 and 52 to 101 give 101; for 52 that is 1 + 100 / 50 * 50. The
	// division must come first, as its rounding down forms the ranges.
	return amount <= 1 ? 0 : 1 + (amount - 2 + step) / step * step;
}

void AnalyticsEventManager::LogEvent_LevelUpData(int level) {
	if (!IsEnableEvent())
		return;
	// 1500 coins and 60 gems give CoinRange_2001_GemRange_101. Ranges keep the number of different
	// values small.
	const std::string range = fmt::format("CoinRange_{}_GemRange_{}", Range(DataManager::Coin().Value(), 1000),
										  Range(DataManager::Gems().Value(), 50));
	LogEvent("LevelUp_Data", {{fmt::format("XpLevel_{}", level), range}},
			 fmt::format("{}:{}_Character_{}_Castle{}", level, range, currentCharacter + 1, currentCastle));
	// Reaching level 4 completes Level_4 and starts Level_5, and the marketing event is
	// LevelClear_5.
	ReportToSecondService("complete", {{"progression", fmt::format("Level_{}", level)}});
	ReportToSecondService("start", {{"progression", fmt::format("Level_{}", level + 1)}});
	MarketingEvent(fmt::format("LevelClear_{}", level + 1));
}

Routine AnalyticsEventManager::ReportStart() {
	// FirebaseManager may come up later than this manager, and the reports below use it without a
	// check.
	while (!FirebaseManager::Instance())
		co_await NextFrame();
	co_await Seconds(1);
	const std::string package = GameSettings::Get().applicationId + "_Desktop";
	ReportToMainService("Package_Name_Info", {{"Package_Name", package}});
	ReportToSecondService("Package_Name_Info:" + package);
	// At most 30 characters are sent; a shorter id stays whole.
	const std::string device = DeviceManager::GetDeviceID().substr(0, 30);
	ReportToMainService("Player_DeviceIds", {{"Player_DeviceIds", device}});
	ReportToSecondService("Player_DeviceIds:" + device);
	DayRetained_Event();
}

// Day 0, the day of the first start, isn't among the milestones, nor are days between them such as
// 4.
void AnalyticsEventManager::DayRetained_Event() const {
	if (DeviceManager::IsPackageIdSame() && std::set{1, 2, 3, 7, 14, 21, 30}.contains(currentDay))
		MarketingEvent("DayRetained_" + std::to_string(currentDay));
}
