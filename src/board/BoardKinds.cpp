/*
 * Ties the names used in content to factories and, where a kind has settings, to the struct that
 * describes them. Both registrations must use the same name, or the settings are described under a
 * name that makes nothing. Most reward rules share one class and differ by their type and by an
 * optional function that thins out or rewrites the list of choices. The factories read their JSON
 * when they are called, not at registration.
 */
#include "board/BoardKinds.h"

#include "board/CharacterChains.h"
#include "board/FindCell.h"
#include "board/cells/Cell.h"
#include "board/cells/CellKinds.h"
#include "board/cells/GemAreaUnlocker.h"
#include "board/cells/MainGameAreaUnlocker.h"
#include "board/cells/SeasonalEventAreaUnlocker.h"
#include "board/items/CollectablesItems.h"
#include "board/items/DecorationManager.h"
#include "board/items/FixedDropReward.h"
#include "board/items/ItemKinds.h"
#include "board/items/ItemReward.h"
#include "board/items/PendingRewardItem.h"
#include "board/travel/TravelDestination.h"
#include "engine/store/KindSettings.h"
#include "framework/BuildInSceneName.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/MetaDataManager.h"

// The factory copies type and adapt, since it runs long after these parameters are gone. A null
// adapt stands for a rule that has nothing to change in its choices.
static void AddRule(const char* name, RewardType type, void (*adapt)(ItemReward::Records&) = nullptr) {
	BaseItemReward::Register(name, [=](const Json& settings) { return std::make_unique<ItemReward>(type, settings, adapt); });
	KindSettings::Register<RewardRule>(name);
}

// Asks for each choice by item and level. Without a board record nothing counts as discovered and
// the list comes out empty.
static void KeepDiscovered(ItemReward::Records& choices) {
	const BoardRecord* record = GameMode::Current().record;
	std::erase_if(choices, [record](const RewardConfig& choice) {
		return !record || !record->discovery.IsItemDiscovered(choice.itemID, choice.level);
	});
}

// Animals and plants of the map, as soon as the player is at home there.
static void KeepMapAnimals(ItemReward::Records& choices) {
	// Both conditions must hold: once the list is cleared here, the next step has nothing left to
	// keep.
	if (!MetaDataManager::IsMetaRewardLoad())
		choices.clear();
	KeepDiscovered(choices);
}

// Rewrites choices in place and drops none. Two choices from different chains of found characters
// can both turn into the ongoing chain, so the list may hold the same item twice.
static void FollowCharacters(ItemReward::Records& choices) {
	std::for_each(choices.begin(), choices.end(), CharacterChains::KeepUseful);
}

static void FollowDecorations(ItemReward::Records& choices) {
	// KeepUseful runs only while there is a current decoration; otherwise the list is emptied
	// first and the loop has nothing to visit.
	const DecorationManager* decorations = DecorationManager::Instance();
	if (!decorations || decorations->GetCurrentDecorationItemId() == ItemIDConstant::None)
		choices.clear();
	std::for_each(choices.begin(), choices.end(), DecorationManager::KeepUseful);
}

static void RegisterRewardRules() {
	AddRule("FixItemReward", RewardType::FIX);
	AddRule("RandomItemReward", RewardType::RANDOM);
	AddRule("UnlockRandomReward", RewardType::UNLOCKITEM, KeepDiscovered);
	AddRule("CharacterReward", RewardType::CHARACTERITEM, FollowCharacters);
	AddRule("DecorationReward", RewardType::DECORATIONITEM, FollowDecorations);
	AddRule("MetaItemReward", RewardType::FIX, KeepMapAnimals);
	AddRule("ExtraReward", RewardType::EXTRAITEM);
	// Registered by hand because AddRule can only make an ItemReward with RewardRule settings, and
	// this one needs a class and settings of its own.
	BaseItemReward::Register("FixedDropRandomRewardForSources",
							 [](const Json& settings) { return std::make_unique<FixedDropReward>(settings); });
	KindSettings::Register<FixedDropRule>("FixedDropRandomRewardForSources");
}

// With the kind as a template argument, each variant is a plain function that takes nothing but
// the object, so it can be registered without a lambda.
template <PendingRewardItem::Kind kind> static BaseItem* MakeRewardItem(SceneObject& object) {
	return object.AddComponent<PendingRewardItem>(kind);
}

static void RegisterCellsAndItems() {
	CellKinds::Register<Cell>("Cell");
	ItemKinds::Register<BaseItem>("BaseItem");
	ItemKinds::Register<CollectablesItems>("CollectablesItems");
	ItemKinds::Register("ChestItem", MakeRewardItem<PendingRewardItem::Chest>);
	ItemKinds::Register("AdChestItem", MakeRewardItem<PendingRewardItem::AdChest>);
	ItemKinds::Register("CropBagItem", MakeRewardItem<PendingRewardItem::CropBag>);
	ItemKinds::Register("MapBubbleItem", MakeRewardItem<PendingRewardItem::MapBubble>);
	ItemKinds::Register("RecipeItem", MakeRewardItem<PendingRewardItem::Recipe>);
	// All five read the same settings. A kind added to the list above needs its name here too if
	// it has a price.
	for (const char* kind : {"ChestItem", "AdChestItem", "CropBagItem", "MapBubbleItem", "RecipeItem"})
		KindSettings::Register<ChestPrice>(kind);
}

void RegisterBoardKinds() {
	RegisterCellsAndItems();
	RegisterRewardRules();
	BaseAreaUnlocker::Register("MainGameAreaUnlocker", [](const Json& settings) {
		return std::make_unique<MainGameAreaUnlocker>(FromJson<AreaRequirements>(settings));
	});
	BaseAreaUnlocker::Register("GemAreaUnlocker", [](const Json& settings) {
		return std::make_unique<GemAreaUnlocker>(FromJson<GemAreaUnlocker::Price>(settings));
	});
	KindSettings::Register<AreaRequirements>("MainGameAreaUnlocker");
	KindSettings::Register<GemAreaUnlocker::Price>("GemAreaUnlocker");
	// Ignores its JSON, and so has no entry in KindSettings.
	BaseAreaUnlocker::Register("SeasonalEventAreaUnlocker",
							   [](const Json&) { return std::make_unique<SeasonalEventAreaUnlocker>(); });
	RegisterFindCell();
	TravelDestination::Register(100, [] {
		return TravelDestination::List{{.sceneName = BuildInSceneName::GAMEPLAY_SCENE, .title = "Wendlow", .picture = "wendlow"}};
	});
}
