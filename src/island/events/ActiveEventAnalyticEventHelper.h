// Counts what players spend and buy on an island. What was spent is reported once, when the event is over for the player.
#pragma once

#include "engine/store/OrderedMap.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

enum class ActiveEventUniqeDataType {
	Energy_Ads, Chest_Ads, Market, Chest_Gems, Chest_Coins, Balloon_purchase, Energy_350, Energy_700, Energy_1050
};
ENUM_NAMES(ActiveEventUniqeDataType, Energy_Ads, Chest_Ads, Market, Chest_Gems, Chest_Coins, Balloon_purchase, Energy_350,
		   Energy_700, Energy_1050)

class ActiveEventAnalyticEventHelper : public Manager<ActiveEventAnalyticEventHelper> {
public:
	void OnStart() override;

	// It happened once more.
	void UniqeDataEvent(ActiveEventUniqeDataType type);
	// Under the name of the island that is open; the detail only to the service that knows an event by a single text.
	static void Report(const std::string& what, const std::string& value, const std::string& detail = {});

	// From whatever board, and forgets it.
	static void ReportTotal(const std::string& eventId, const std::string& eventName);

private:
	void CountSpending(class Currency& currency, const std::string& name);

	Saved<std::map<std::string, int>> uniqueData{"UniqueDataKey"};
};
