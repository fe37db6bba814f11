// The one way by which features report what the player does. What an event is called and what it carries stands beside
// the feature that reports it:
//
//	AnalyticsEventManager::LogEvent("Chest_Data", {{"ChestName_", chestName}});
//
// Reports are made only by the released application, and not from developers' devices. Nothing happens while there is
// no manager, so callers need not ask.
//
// The manager itself reports what belongs to no feature: the start, views, levels, and how often the player comes back,
// watches ads and buys.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/OrderedMap.h"
#include "framework/Manager.h"
#include "services/analytics/AnalyticsServerData.h"

#include <string>

class AnalyticsEventManager : public Manager<AnalyticsEventManager> {
public:
	using Parameters = OrderedMap<std::string, std::string>;

	void OnCreate() override;
	void OnStart() override;

	// To both analytics services. The second one knows an event by a single text: the name and the details joined by
	// colons. Details are the values of the parameters unless given.
	static void LogEvent(const std::string& name, const Parameters& parameters, const std::string& details = {});
	// For the many events that tell one value of one thing: LogEventOf("Merge_Data", "Eggs_1", "5").
	static void LogEventOf(const std::string& name, const std::string& thing, const std::string& value) {
		LogEvent(name, {{thing, value}}, thing + ":" + value);
	}
	// Marks the player as one of an audience. Sent from every application.
	static void Firebase_AUD_Event(const std::string& name);
	// An audience that advertisers are told about as well.
	static void MarketingEvent(const std::string& name);
	// A currency was earned (source) or spent (sink).
	static void LogResourceEvent(bool isSource, const std::string& currency, float amount, const std::string& itemType,
								 const std::string& itemId);
	// The same for gems that belong to the board that is open: why is "skip" on the main board, "skipEvent" on an island.
	static void LogGemsHere(bool isSource, int amount, const std::string& why, const std::string& itemId);
	// Something was bought in the store, for that price in that currency.
	static void LogBusinessEvent(const std::string& currency, double price, const std::string& productId,
								 const std::string& receipt);
	static void LogEvent_IAP_PurchaseRepeat();
	// An ad has paid that many US dollars.
	static void LogRevenue(const std::string& name, double revenue);
	static void AdWatchedCount_Event();
	static bool IsEnableEvent();

	// Empty without a manager.
	static const AnalyticsServerData& ServerData();
	// Whole days since the day of the first start, when this run began.
	static int CurrentDay() { return Instance() ? Instance()->currentDay : 0; }

	// The smallest 1 + n * step that holds the amount; 0 for nothing or one. Keeps reported amounts few.
	static int Range(int amount, int step);

	// For the report of a new level: the newest friend and castle. Their features keep them up to date.
	static inline int currentCharacter = 0;
	static inline std::string currentCastle = "_";

private:
	static void ReportToSecondService(const std::string& id, Json details = {});
	static void LogEvent_LevelUpData(int level);
	Routine ReportStart();
	void DayRetained_Event() const;
	void SaveAnalyticsDataToLocalData() const;

	AnalyticsServerData analyticsServerData;
	int currentDay = 0;
};
