/*
 * Connects the kind names used in shop content with the code behind them: a find action, an area
 * unlocker, the market's rules, and the kinds of the two registration functions called along the
 * way. Several rules carry functions that work out their item ids when they are asked, not at
 * registration. They look up their manager at that moment and answer with an empty list if it is
 * absent.
 */
#include "economy/EconomyKinds.h"

#include "board/FindAction.h"
#include "economy/EconomyNotifications.h"
#include "economy/adpass/AdPassActions.h"
#include "economy/market/MarketItemSlotConfig.h"
#include "economy/market/MarketManager.h"
#include "economy/market/MarketView.h"
#include "economy/offers/IAPAreaUnlocker.h"
#include "engine/store/KindSettings.h"
#include "framework/GameplayUIManager.h"
#include "production/castles/CastleAndMineHelper.h"
#include "production/characters/CharacterManager.h"

// A negative id means that there is no item: -1 gives an empty list, 12 a list with just 12.
static std::vector<int> OneOrNone(int itemId) {
	return itemId < 0 ? std::vector<int>() : std::vector{itemId};
}

// What leads to the friend who will be found next.
static std::vector<int> FriendInProgress(const MarketItemSlotConfig&) {
	const CharacterManager* friends = CharacterManager::Instance();
	// A missing manager is treated like a negative level, so both end in an empty list and
	// GetCharacterItemID isn't called with a level below 0.
	const int level = friends ? friends->GetNextUndiscoveredCharacherLevel() : -1;
	return OneOrNone(level < 0 ? -1 : CharacterManager::GetCharacterItemID(level));
}

// Needs a living MarketManager, unlike the item functions here, which do without their manager.
static int HousePrice(int itemId, int level) {
	return MarketManager::Instance()->GetPurchaseAmount(itemId, level);
}

// What is asked of the castles, while there are any.
template <class Ask> static auto OfCastles(Ask ask) {
	// The closure keeps its own copy of ask, as it outlives this call. The helper is fetched on
	// each call, so registration works before any castles exist.
	return [ask](const MarketItemSlotConfig&) {
		const CastleAndMineHelper* castles = CastleAndMineHelper::Instance();
		return castles ? ask(*castles) : std::vector<int>();
	};
}

// Opens the market where something is free: at home, or on an island.
class FindFreeChest : public FindAction {
public:
	bool FindTask() override {
		const MarketManager* market = MarketManager::Instance();
		auto* view = GameplayUIManager::GetView<MarketView>();
		// Special is tried before Eventitem, and the first tab with a free chest is opened.
		// Without a view or a market the loop finds nothing and the result is false.
		for (const MarketTabType tab : {MarketTabType::Special, MarketTabType::Eventitem})
			if (view && market && market->HasFreeChest(tab)) {
				view->Show(tab);
				return true;
			}
		return false;
	}
};

void RegisterEconomyKinds() {
	FindAction::Register("FindFreeChest", [](const Json&) { return std::make_unique<FindFreeChest>(); });
	RegisterEconomyNotifications();
	RegisterAdPassActions();
	BaseAreaUnlocker::Register("IAPAreaUnlocker", [](const Json& settings) {
		return std::make_unique<IAPAreaUnlocker>(FromJson<IAPAreaUnlocker::Offer>(settings));
	});
	// The same name and the same Offer type as in the registration above; the two must stay in
	// step.
	KindSettings::Register<IAPAreaUnlocker::Offer>("IAPAreaUnlocker");
	// Fields that a rule doesn't name keep the defaults of MarketRule.
	MarketRule::Register("MarketFixItemSelectConfig", {.isFix = true});
	MarketRule::Register("MarketRandomItemSelectConfig", {});
	MarketRule::Register("MarketWandItemSelectConfig", {.keepsDrawn = false});
	MarketRule::Register("MarketCurrentCastleItemSelectConfig",
						 {.items = OfCastles([](const CastleAndMineHelper& castles) { return OneOrNone(castles.GetCurrentCastleItemId()); }),
						  .keepsDrawn = false, .coins = HousePrice});
	// Only the castle's chest is offered here, and no HousePrice is set, unlike in the rules for
	// the castles themselves.
	MarketRule::Register("MarketCurrentCastleChestItemSelectConfig",
						 {.items = OfCastles([](const CastleAndMineHelper& castles) { return OneOrNone(castles.GetCurrentCastleChestID()); }),
						  .keepsDrawn = false});
	MarketRule::Register("MarketBuiledCastleItemSelectConfig",
						 {.items = OfCastles([](const CastleAndMineHelper& castles) { return castles.GetBuildedCastleItemIds(); }),
						  .coins = HousePrice});
	MarketRule::Register("MarketOnGoingCharacterItemSelectConfig", {.items = FriendInProgress, .keepsDrawn = false});
}
