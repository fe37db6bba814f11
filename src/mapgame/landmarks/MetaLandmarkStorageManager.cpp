/*
 * Keeps the saved counts by item and level, and the areas that have already given their gift.
 */
#include "mapgame/landmarks/MetaLandmarkStorageManager.h"

int MetaLandmarkStorageManager::GetItemCount(int itemId, int level) const {
	const auto* levels = data->items.Get(itemId);
	const int* count = levels ? levels->Get(level) : nullptr;
	return count ? *count : 0;
}

void MetaLandmarkStorageManager::AddItem(int itemId, int level) {
	data.Change([=](MetaLandmarkStoragedataConfig& store) { ++store.items[itemId][level]; });
}

// With none left nothing happens, so this can't take a count below 0. An entry that reaches 0
// stays in the map, and users of AllItems have to skip it.
void MetaLandmarkStorageManager::RemoveItem(int itemId, int level) {
	if (GetItemCount(itemId, level) > 0)
		data.Change([=](MetaLandmarkStoragedataConfig& store) { --store.items[itemId][level]; });
}

void MetaLandmarkStorageManager::Give(int areaId, int itemId, int level) {
	if (std::ranges::count(data->givenAreas, areaId))
		return;
	// The area is marked in the same change that adds its gift.
	data.Change([=](MetaLandmarkStoragedataConfig& store) {
		store.givenAreas.push_back(areaId);
		++store.items[itemId][level];
	});
}
