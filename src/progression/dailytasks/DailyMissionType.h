// What daily tasks hear of.
#pragma once

#include "engine/store/Json.h"

// The kinds of report a task can count; a task takes those of its own kind. AllComplete differs:
// its task refuses reports and counts claims.
enum class DailyMissionType {
	MergeObject, MarketPurchase, ChopObstacle, OpenChest, CollectIngredients, SpendGem, CollectCoin, CollectGem, UseGnoms,
	SpendTalisman, SpendCoin, CollextPixie, RemoveObstacle, CompleteOrder, AllComplete, AdWatch, UseAnyFactory,
	CollectPropertyReward, UseEnergy, MetaAnimalFeed, MetaItemMerge
};
// Has to list the same names as the enum, since the content file refers to them.
ENUM_NAMES(DailyMissionType, MergeObject, MarketPurchase, ChopObstacle, OpenChest, CollectIngredients, SpendGem, CollectCoin,
		   CollectGem, UseGnoms, SpendTalisman, SpendCoin, CollextPixie, RemoveObstacle, CompleteOrder, AllComplete, AdWatch,
		   UseAnyFactory, CollectPropertyReward, UseEnergy, MetaAnimalFeed, MetaItemMerge)
