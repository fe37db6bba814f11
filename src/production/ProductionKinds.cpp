#include "production/ProductionKinds.h"

#include "board/items/ItemKinds.h"
#include "board/items/ItemReward.h"
#include "engine/store/KindSettings.h"
#include "production/ProductionNotifications.h"
#include "production/characters/Character.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/crops/HarvestItem.h"
#include "production/sources/ResoureceItem.h"

// Each entry stands for its level of all chains that are open; until one is, the entry itself holds.
template <std::vector<int> (IngredientAndRecipeHelper::*unlocked)() const> static void SpreadOver(ItemReward::Records& choices) {
	const IngredientAndRecipeHelper* food = IngredientAndRecipeHelper::Instance();
	const std::vector<int> ids = food ? (food->*unlocked)() : std::vector<int>();
	if (ids.empty())
		return;
	ItemReward::Records spread;
	for (RewardConfig choice : choices)
		for (const int id : ids) {
			choice.itemID = id;
			spread.push_back(choice);
		}
	choices = std::move(spread);
}

static void AddFoodRule(const char* name, RewardType type, void (*adapt)(ItemReward::Records&)) {
	BaseItemReward::Register(name, [=](const Json& settings) { return std::make_unique<ItemReward>(type, settings, adapt); });
	KindSettings::Register<RewardRule>(name);
}

void RegisterProductionKinds() {
	AddFoodRule("CropDropItemReward", RewardType::FIX, SpreadOver<&IngredientAndRecipeHelper::GetUnlockCrops>);
	AddFoodRule("IngredientDropItemReward", RewardType::INGREDIENT, SpreadOver<&IngredientAndRecipeHelper::GetUnlockIngredient>);
	ItemKinds::Register<HarvestItem>("HarvestItem");
	KindSettings::Register<CropConfig>("HarvestItem");
	ItemKinds::Register<Character>("Character");
	ItemKinds::Register<ResoureceItem>("ResoureceItem");
	ItemKinds::Register("MapStaticBlockerItem", [](SceneObject& object) -> BaseItem* {
		auto* item = object.AddComponent<ResoureceItem>();
		item->isStatic = true;
		return item;
	});
	for (const char* kind : {"ResoureceItem", "MapStaticBlockerItem"})
		KindSettings::Register<SourceConfig>(kind);

	BaseLocalNotification::Register("BuilderTimeNotify", [](const Json&) { return std::make_unique<BuilderTimeNotify>(); });
	BaseLocalNotification::Register("OrderCompleteNotify", [](const Json&) { return std::make_unique<OrderCompleteNotify>(); });
}
