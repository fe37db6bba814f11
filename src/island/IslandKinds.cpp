/*
 * Registers by name what the islands add to the board: an area unlocker, item kinds and their
 * settings, a notification, a market rule and a source of travel destinations. The names are the
 * keys that tie a kind to its settings, so both registrations of a kind must use the same one. The
 * callbacks read the game mode when they are called, not when they are registered, so they follow
 * the player from board to board.
 */
#include "island/IslandKinds.h"

#include "board/travel/TravelDestination.h"
#include "board/cells/BaseCell.h"
#include "board/items/ItemKinds.h"
#include "board/items/ItemNotification.h"
#include "economy/market/MarketItemSlotConfig.h"
#include "engine/store/KindSettings.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "island/board/BurstTimerBubbleItem.h"
#include "island/board/EventAreaUnlocker.h"
#include "island/board/EventCollectableXPItem.h"
#include "island/board/GivingItem.h"
#include "island/events/ActiveEventHelper.h"
#include "island/trading/ActiveEventTradingItemHelper.h"
#include "island/trading/BaseEventTradingItem.h"

// Lists the events that can be travelled to now, and nothing at all while no event can start. On
// an island, only the event whose save key matches the current record passes, so the list holds
// that island at most by key.
static TravelDestination::List IslandsOnTheMap() {
	TravelDestination::List places;
	if (!ActiveEventHelper::CanEventStart())
		return places;
	const GameMode& here = GameMode::Current();
	for (const ActiveEventRemoteAssetData& event : ActiveEventHelper::Events())
		// From an island, the way to another leads over home.
		if ((event.dates.IsRunning() || event.dates.IsAnnounced()) && event.IsCurrent() &&
			(here.kind != GameMode::Island || here.record->Key("") == event.DataSaveKey()))
			places.push_back({.sceneName = event.sceneName, .title = event.eventName, .picture = event.popupBackGround, .period = event.dates.Runs(),
							  .about = "A short trip with prizes"});
	return places;
}

void RegisterIslandKinds() {
	// Each call parses the settings into a Need of its own, which the new unlocker keeps.
	BaseAreaUnlocker::Register("EventAreaUnlocker", [](const Json& settings) {
		return std::make_unique<EventAreaUnlocker>(FromJson<EventAreaUnlocker::Need>(settings));
	});
	KindSettings::Register<EventAreaUnlocker::Need>("EventAreaUnlocker");
	ItemKinds::Register<BurstTimerBubbleItem>("BurstTimerBubbleItem");
	ItemKinds::Register<EventCollectableXPItem>("EventCollectableXPItem");
	ItemKinds::Register<BaseEventTradingItem>("EventCastleTradingItem");
	KindSettings::Register<BurstTimerBubbleConfig>("BurstTimerBubbleItem");
	KindSettings::Register<TradingOrderData>("EventCastleTradingItem");
	// Three kinds share one class. Their settings alone make them behave differently.
	for (const char* kind : {"UnlimitedChopSourceItem", "FreeTapRewardItem", "EventBonusDroperItem"}) {
		ItemKinds::Register<GivingItem>(kind);
		KindSettings::Register<GivingItemConfig>(kind);
	}
	// A trading house asks for it.
	ItemNotification::Register("EventTradingOrderItemNotification", "check", [](const BaseItem& item) {
		// The helper can be missing, and then nothing is marked. The null check has to stay in
		// front of the order lookup.
		const ActiveEventTradingItemHelper* houses = ActiveEventTradingItemHelper::Instance();
		return houses && !item.MyCell()->IsBlock() && item.IsItemReadyToGiveAnySystem() && houses->IsInTradingOrder(item.itemID, item.level);
	});
	// It comes with the second piece of land.
	const auto hasLand = [] { return GameMode::Current().record && GameMode::Current().record->IsAreaUnlock(1); };
	// The rule outlives this function, so it takes hasLand by copy. Until area 1 is unlocked the
	// slot offers an empty list, and the same test decides whether the chest is free.
	MarketRule::Register("ActiveEventFreeChestConfig", {.items = [=](const MarketItemSlotConfig& slot) {
															return hasLand() ? slot.ListedChains() : std::vector<int>();
														},
														.keepsDrawn = false, .isFix = true, .isFreeChest = hasLand});
	TravelDestination::Register(50, IslandsOnTheMap);
}
