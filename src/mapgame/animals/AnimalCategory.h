// Whether something that lives on the map is a plant, a bird or a beast, as content/mapgame/animals.json sorts the chains.
#pragma once

#include "engine/store/Json.h"
#include "engine/store/OrderedMap.h"

enum class AnimalCategory { Botany, Bird, Beast };
ENUM_NAMES(AnimalCategory, Botany, Bird, Beast)

struct AnimalCategoryHelper {
	// Botany for what is none of them.
	static AnimalCategory GetCatagaryById(int itemId);
	static const std::vector<int>& GetItemsByCatagory(AnimalCategory category);
	// Those that the player has met.
	static std::vector<int> GetKnownItems(AnimalCategory category);
	// One that the player knows, by chance, and if possible none of those. Coins if there is none.
	static int GetUniqueItemByCategory(AnimalCategory category, const std::vector<int>& itemIds);
	// The name of its picture.
	static const char* Picture(AnimalCategory category);
};
