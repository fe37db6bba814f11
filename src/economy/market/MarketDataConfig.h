// What is saved of a market: until when its present goods are offered, and what has been bought of them. The markets of all
// boards save the same.
#pragma once

#include "engine/store/Json.h"

enum class MarketTabType { Coin, Ingredients, Houses, Special, Eventitem, MetaItem, BoosterShop };
ENUM_NAMES(MarketTabType, Coin, Ingredients, Houses, Special, Eventitem, MetaItem, BoosterShop)

struct MarketSlotSaveDataConfig {
	int buyCount = 0, itemId = -1, itemLevel = -1;
};
JSON_FIELDS(MarketSlotSaveDataConfig, buyCount, itemId, itemLevel)

struct MarketDataConfig {
	DateTime endTime;
	OrderedMap<MarketTabType, OrderedMap<int, MarketSlotSaveDataConfig>> sloatSaveData;
};
JSON_FIELDS(MarketDataConfig, endTime, sloatSaveData)
