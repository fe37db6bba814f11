// The island's own saved record and its energy. It lives with the island's scene; what was saved stays, but each time an
// island comes back, it begins with a new record.
#pragma once

#include "framework/Manager.h"
#include "framework/currency/CurrencyTimeBase.h"
#include "framework/data/BoardRecord.h"
#include "island/events/ActiveEventRemoteAssetData.h"

class ActiveEventDataManager : public Manager<ActiveEventDataManager>, public BoardRecord {
public:
	explicit ActiveEventDataManager(ActiveEventRemoteAssetData event);

	const ActiveEventRemoteAssetData event;
	CurrencyTimeBase eventEnergy;

	// Of the island that is open.
	static CurrencyTimeBase& EventEnergy() { return Instance()->eventEnergy; }

	// Null if nothing was saved.
	const Json& GetEventTradingItemData(int itemId, int level) const;
	void SaveEventCastleItemData(int itemId, int level, Json values);

	void OnCreate() override;
	void OnDestroy() override;

private:
	// Coins, gems and the like are found on the main board, too.
	void ShareDiscoveries();
};
