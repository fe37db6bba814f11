#include "events/season/SeasonKinds.h"

#include "board/cells/CellKinds.h"
#include "board/items/ItemKinds.h"
#include "economy/market/MarketItemSlotConfig.h"
#include "events/season/SeasonalEventCell.h"
#include "events/season/SeasonalItem.h"

template <int* chain> static std::vector<int> OfSeason(const MarketItemSlotConfig&) {
	return *chain < 0 ? std::vector<int>() : std::vector{*chain};
}

void RegisterSeasonKinds() {
	CellKinds::Register<SeasonalEventCell>("SeasonalEventCell");
	ItemKinds::Register<SeasonalEventSimpleItem>("SeasonalEventSimpleItem");
	ItemKinds::Register<SeasonalEventTimerItem>("SeasonalEventTimerItem");
	MarketRule::Register("SeasonalEventItemBuyConfig", {.items = OfSeason<&Season::itemId>, .isFix = true});
	MarketRule::Register("SeasonalEventChestItemSelectConfig", {.items = OfSeason<&Season::chestId>, .isFix = true});
	MarketRule::Register("SeasonalEventFreeChestConfig", {.items = OfSeason<&Season::freeChestId>, .isFix = true, .isFreeChest = [] { return true; }});
}
