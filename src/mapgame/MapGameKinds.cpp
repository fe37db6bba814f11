/*
 * Registers the map game's destination, cells, area unlockers, items, lesson conditions, market
 * rule and chest rewards under the names by which they are looked up. RegisterMapGameKinds must
 * run before any of those names is needed. It mostly hands over functions that run later, and
 * these fetch their managers only when called, so the managers needn't exist yet at registration.
 */
#include "mapgame/MapGameKinds.h"

#include "board/cells/AreaManager.h"
#include "board/cells/CellKinds.h"
#include "board/items/ItemKinds.h"
#include "board/travel/TravelDestination.h"
#include "economy/market/MarketItemSlotConfig.h"
#include "engine/store/KindSettings.h"
#include "framework/BuildInSceneName.h"
#include "framework/Constant.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/views/Localized.h"
#include "mapgame/animals/AnimalReward.h"
#include "mapgame/cells/MetaAreaUnlocker.h"
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"
#include "mapgame/cells/MetaCell.h"
#include "mapgame/cells/MetaIAPAreaUnlocker.h"
#include "mapgame/feeding/MetaFeedItem.h"
#include "mapgame/items/MetaHarvestItem.h"
#include "mapgame/landmarks/MetaLandmarkItem.h"
#include "mapgame/storage/MetaStorageManager.h"
#include "progression/story/StoryManager.h"
#include "tutorial/TutorialThings.h"

// Who has been there may always come back.
static TravelDestination::List MapPlace() {
	static constexpr int unlockLevel = 4;
	// The stored level is one below the level the player reads: value 4 opens the place, and the
	// lock's text says 5. At value 3 it is locked, unless the map game's own level is already
	// above 0.
	const bool isLocked = DataManager::Level().Value() < unlockLevel && MetaDataManager::MetaPlayerLevel().Value() == 0;
	return {{.sceneName = BuildInSceneName::META_GAMEPLAY_SCENE,
			 .title = "Wildlife Lake",
			 .picture = "wildlife lake",
			 .lock = isLocked ? Localized::Translate(ToastMessageConstant::UnlockAtLevel, {std::to_string(unlockLevel + 1)}) : "",
			 .about = "Give thirsty animals a home"}};
}

// Whoever has found out alone needn't wait.
static bool IsKeyKnown() {
	// A single cell that could be blocked but no longer is will do. Cells that can't be blocked
	// are passed over, as they would prove nothing.
	return std::ranges::any_of(AreaManager::Instance()->CellsOfKind<MetaCell>(),
							   [](const MetaCell* cell) { return cell->canBlockCell && !cell->IsBlock(); });
}

void RegisterMapGameKinds() {
	TravelDestination::Register(0, MapPlace);
	CellKinds::Register<MetaCell>("MetaCell");
	KindSettings::Register<MetaCell::Settings>("MetaCell");
	// The factory and the settings type are registered under the same name, here and for the other
	// unlocker; a change to one name has to be made in both calls.
	BaseAreaUnlocker::Register("MetaAreaUnlocker", [](const Json& settings) {
		return std::make_unique<MetaAreaUnlocker>(FromJson<MetaAreaUnlocker::Needs>(settings));
	});
	KindSettings::Register<MetaAreaUnlocker::Needs>("MetaAreaUnlocker");
	BaseAreaUnlocker::Register("MetaIAPAreaUnlocker", [](const Json& settings) {
		return std::make_unique<MetaIAPAreaUnlocker>(FromJson<MetaIAPAreaUnlocker::Needs>(settings));
	});
	KindSettings::Register<MetaIAPAreaUnlocker::Needs>("MetaIAPAreaUnlocker");

	ItemKinds::Register<MetaHarvestItem>("MetaHarvestItem");
	KindSettings::Register<MetaHarvestItem::Config>("MetaHarvestItem");
	ItemKinds::Register<MetaFeedItem>("MetaFeedItem");
	ItemKinds::Register<MetaLandmarkItem>("MetaLandmarkItem");

	// For lessons: one went into the barn; one came out.
	TutorialThings::Register("OnAnimalStoredThing", [](const TutorialThings&) { return MetaStorageManager::Instance()->GetAllItemsCount() > 0; });
	// Two functions are given: the first listens for an animal that goes from the barn to a cell
	// and reports it, the second looks at the state and is true when the barn is empty.
	TutorialThings::Register(
			"OnAnimalTakenOutThing",
			[](TutorialThings& thing) {
				MetaStorageManager::Instance()->onStorageAddItemSuccessUIToCell.Add(&thing, [&thing](int, int) { thing.Met(); });
			},
			[](const TutorialThings&) { return MetaStorageManager::Instance()->GetAllItemsCount() == 0; });
	// And about the keys of the land.
	TutorialThings::Register("OnGoldenKeyTrigger", [](const TutorialThings&) {
		// With the key already known, neither the waiting helper nor a quiet story matters.
		// Otherwise both are needed.
		return IsKeyKnown() || (MetaAreaUnlockerKeyHelper::Instance()->Waiting() && StoryManager::IsQuiet());
	});
	// Again a listener and a test of the state: a use of the key is reported as it happens, while
	// land that is already open answers the test.
	TutorialThings::Register(
			"OnGoldenKeyThing",
			[](TutorialThings& thing) { MetaAreaUnlockerKeyHelper::Instance()->onUse.Add(&thing, [&thing] { thing.Met(); }); },
			[](const TutorialThings&) { return IsKeyKnown(); });
	// One of that sort: {"rule": "MetaMarketAnimalTypeRandomSelectConfig", "items": ["Bird"]}
	MarketRule::Register("MetaMarketAnimalTypeRandomSelectConfig",
						 {.items = [](const MarketItemSlotConfig& slot) {
							  // Only the first item of the slot is read, as a category: ["Bird",
							  // "Fish"] gives birds. The empty test must come first, since front()
							  // on an empty vector is undefined. A name that can't be read as a
							  // category gives an empty list.
							  AnimalCategory category{};
							  return !slot.items.empty() && FromJson(Json(slot.items.front()), category) ? AnimalCategoryHelper::GetKnownItems(category)
																										 : std::vector<int>();
						  },
						  .isFix = true});
	// Both rules make an AnimalReward and differ only in the flag. It is captured by value,
	// because the factory runs after the loop variable is gone.
	for (const bool isRandom : {false, true}) {
		const char* rule = isRandom ? "MetaChestItemRandomReward" : "MetaChestFixItemReward";
		BaseItemReward::Register(rule, [isRandom](const Json& settings) { return std::make_unique<AnimalReward>(settings, isRandom); });
		KindSettings::Register<AnimalReward::Rule>(rule);
	}
}
