/*
 * Ties the names that content uses to the season's cell, its pieces, its chest reward and three
 * market goods. The reward and the goods look up their ids in Season when they are asked, so
 * registration can come before a season is known.
 */
#include "events/season/SeasonKinds.h"

#include "board/cells/CellKinds.h"
#include "board/items/ItemKinds.h"
#include "board/items/ItemReward.h"
#include "economy/market/MarketItemSlotConfig.h"
#include "engine/store/KindSettings.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalItem.h"

// Taking the address of the id, not its value, lets the rule see a later change. A negative id
// means no item, so the list stays empty.
template <int* chain> static std::vector<int> OfSeason(const MarketItemSlotConfig&) {
	return *chain < 0 ? std::vector<int>() : std::vector{*chain};
}

// Content names the chests of any season.
static void KeepRunningSeason(ItemReward::Records& choices) {
	// Without a chest no choice is left, and the loop below has nothing to do.
	if (Season::chestId < 0)
		choices.clear();
	for (RewardConfig& choice : choices)
		choice.itemID = Season::chestId;
}

void RegisterSeasonKinds() {
	CellKinds::Register<SeasonalEventCell>("SeasonalEventCell");
	ItemKinds::Register<SeasonalEventSimpleItem>("SeasonalEventSimpleItem");
	ItemKinds::Register<SeasonalEventTimerItem>("SeasonalEventTimerItem");
	BaseItemReward::Register("SeaonalChestItemReward", [](const Json& settings) {
		return std::make_unique<ItemReward>(RewardType::FIX, settings, KeepRunningSeason);
	});
	KindSettings::Register<RewardRule>("SeaonalChestItemReward");
	MarketRule::Register("SeasonalEventItemBuyConfig", {.items = OfSeason<&Season::itemId>, .isFix = true});
	MarketRule::Register("SeasonalEventChestItemSelectConfig", {.items = OfSeason<&Season::chestId>, .isFix = true});
	MarketRule::Register("SeasonalEventFreeChestConfig", {.items = OfSeason<&Season::freeChestId>, .isFix = true, .isFreeChest = [] { return true; }});
}
