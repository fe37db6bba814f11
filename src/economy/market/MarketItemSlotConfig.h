// One place of a market's shelves, as content describes it: a rule that says what it offers, the price, and how often it
// may be bought before the market brings new goods.
//
//	{"id": 3, "rule": "MarketRandomItemSelectConfig", "items": ["Wool", "Bakery"], "levels": [1, 2], "coins": 40, "limit": 3}
//
// Floors above bring rules of their own:
//
//	MarketRule::Register("SeasonalEventItemBuyConfig", {.items = SeasonItems, .isFix = true});
#pragma once

#include "economy/market/MarketDataConfig.h"

#include <functional>
#include <map>

struct MarketItemSlotConfig;

struct MarketRule {
	// The chains of which it offers one now; without it, those that content lists.
	std::function<std::vector<int>(const MarketItemSlotConfig&)> items = {};
	// Offers what was drawn until the market changes its goods; otherwise it follows the game.
	bool keepsDrawn = true;
	// Shown although the player has never seen the thing.
	bool isFix = false;
	std::function<bool()> isFreeChest = {};
	// Instead of the prices of content.
	std::function<int(int itemId, int level)> coins = {}, gems = {};

	static void Register(const std::string& name, MarketRule rule) { Rules()[name] = std::move(rule); }
	// None if nobody registered it: the place stays empty.
	static const MarketRule* Find(const std::string& name) {
		const auto found = Rules().find(name);
		return found == Rules().end() ? nullptr : &found->second;
	}

private:
	static std::map<std::string, MarketRule>& Rules() {
		static std::map<std::string, MarketRule> rules;
		return rules;
	}
};

struct MarketItemSlotConfig {
	// Within its tab; saved games know it by that.
	int id = 0;
	std::string rule;
	// Names of chains.
	std::vector<std::string> items;
	std::vector<int> levels;
	int coins = 0, gems = 0;
	// Wands, when no land needs them any more.
	int keys = 0;
	// The stored level, one below the one that the player sees.
	int unlockLevel = 0;
	int numOfQuantity = 1, limit = 1;
	bool isChestSlot = false;
	// Told by the info button; a chest tells what is in it.
	std::string infoText;
	MarketTabType tab{};

	std::vector<int> ListedChains() const;
	// Item and level; -1 where there is nothing to offer. Drawn anew at each call until the market has noted it.
	MarketSlotSaveDataConfig Offer() const;
	int GetCoinAmount(const MarketSlotSaveDataConfig& offer) const;
	int GetGemsAmount(const MarketSlotSaveDataConfig& offer) const;
	bool IsFixSlot() const;
	bool IsFreeChest(const MarketSlotSaveDataConfig& offer) const;
};
JSON_FIELDS(MarketItemSlotConfig, id, rule, items, levels, coins, gems, keys, unlockLevel, numOfQuantity, limit, isChestSlot, infoText)
