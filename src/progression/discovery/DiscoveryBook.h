// What the collection book of a board shows, from content/collection.json: tabs, their pages, and on each page the
// levels of one chain or of several that belong together.
//
//	"Tree": {"icon": "blossom tree", "items": [{"itemName": "From Seed to Wonder", "chains": ["Seeds"]}]}
//
// Pages of chains that the game doesn't have yet are left out. Friends have a tab of their own, without pages.
#pragma once

#include "engine/store/Json.h"

enum class DiscoveryTabType {
	Character,
	Building,
	Tree,
	Planter,
	Chest,
	Currency,
	ActiveEventItem,
	MetaCommonItem,
	MetaRareItem,
	MetaEpicItem,
	SeasonalEvent
};
ENUM_NAMES(DiscoveryTabType, Character, Building, Tree, Planter, Chest, Currency, ActiveEventItem, MetaCommonItem,
		   MetaRareItem, MetaEpicItem, SeasonalEvent)

struct DiscoveryUiItemConfig {
	int itemId = -1, itemLevel = 0;
	// What its gift pays.
	int coin = 2;
	float imageSize = 140;
	// The next card of its row is the next level.
	bool hasNextPointer = false;
	// What is done with it on the board; none if that goes without saying.
	std::string sign{};

	std::string GetRender() const;
	// In the player's language.
	std::string GetName() const;
};

struct DiscoveryUiConfig {
	static constexpr int columns = 5;

	// A term.
	std::string itemName;
	std::vector<std::string> chains;
	std::string sign;
	// Sizes of the pictures, growing from the first card to the last.
	float min = 96, max = 144;
	std::vector<DiscoveryUiItemConfig> itemConfigs;

	void AddChain(int itemId, const std::vector<int>& coins);
	void SetAutoSize();
	bool Has(int itemId) const;
	int DiscoveredCount() const;
	bool HasGift() const;
};
JSON_FIELDS(DiscoveryUiConfig, itemName, chains, sign, min, max)

struct DiscoveryTabConfig {
	std::string icon;
	std::vector<DiscoveryUiConfig> items;

	// The first page with a gift; -1 if there is none.
	int FirstGift() const;
};
JSON_FIELDS(DiscoveryTabConfig, icon, items)

struct DiscoveryBook {
	// What gifts pay, by the level of their item. Missing ones, and 0, pay 2.
	std::vector<int> coins;
	OrderedMap<DiscoveryTabType, DiscoveryTabConfig> tabDetails;

	static DiscoveryBook Read(const std::string& fileName);
	// The page that shows the chain; none if there is no such page.
	const DiscoveryUiConfig* GetDiscoveryConfigUI(int itemId) const;
};
JSON_FIELDS(DiscoveryBook, coins, tabDetails)
