// A board's market: what stands on its shelves, until when, and how much of it was bought. New goods come every few hours,
// or for gems.
//
// Each board that has a market brings one of these, with content of its own; MarketView shows whichever there is.
#pragma once

#include "economy/market/MarketItemSlotConfig.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class HudButton;

struct MarketCoinSlotConfig {
	int coinCount = 0, gemsForBuyPack = 0;
	// A term.
	std::string lableText, iconImage;
};
JSON_FIELDS(MarketCoinSlotConfig, coinCount, gemsForBuyPack, lableText, iconImage)

struct MarketTabData {
	int resetHour = 6, resetMarketGemsAmount = 99;
	std::vector<MarketCoinSlotConfig> marketCoinSlotData;
	OrderedMap<MarketTabType, std::vector<MarketItemSlotConfig>> marketItemSlotData;
	// What parts of castles cost in coins: chain -> price of each level.
	OrderedMap<std::string, std::vector<int>> marketHousesPurchaseValues;
};
JSON_FIELDS(MarketTabData, resetHour, resetMarketGemsAmount, marketCoinSlotData, marketItemSlotData, marketHousesPurchaseValues)

class MarketManager : public Manager<MarketManager> {
public:
	// A file of content/.
	explicit MarketManager(std::string content = "market.json") : content(std::move(content)) {}

	Signal<> onReset;
	// Item id, level: the player has it from here, bought or for nothing.
	Signal<int, int> onGiven;

	const MarketTabData& Data() const { return marketTabData; }
	// Of a castle's part; 100 if the list doesn't know it.
	int GetPurchaseAmount(int itemId, int level) const;
	// None if there is no such slot.
	const MarketItemSlotConfig* GetSlotConfig(MarketTabType tab, int id) const;
	// None before the slot was laid out since the last reset.
	const MarketSlotSaveDataConfig* GetSaveItem(MarketTabType tab, int slotId) const;
	void Save(MarketTabType tab, int slotId, const MarketSlotSaveDataConfig& slot);
	DateTime EndTime() const { return data->endTime; }

	// Something can be taken for nothing.
	bool HasFreeChest(MarketTabType tab) const;
	bool HasFreeChest() const;
	static bool IsFreeChestWaiting(const MarketItemSlotConfig& slot, const MarketSlotSaveDataConfig& offer);

	// A new period begins now.
	void ResetMarket();

	void OnCreate() override;
	void OnStart() override;

private:
	void SetData();
	void Settle();
	void Reset(DateTime endTime);
	void UpdateButton();
	Routine Count();

	const std::string content;
	MarketTabData marketTabData;
	Saved<MarketDataConfig> data{"marketData"};
	Routine counting;
	HudButton* button = nullptr;
};
