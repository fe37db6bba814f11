// The landmarks that the player has and that stand nowhere. With each new area comes one more.
#pragma once

#include "framework/Manager.h"
#include "framework/data/Saved.h"
#include "mapgame/landmarks/LandmarkConfig.h"

struct MetaLandmarkStoragedataConfig {
	// Item id -> level -> how many.
	OrderedMap<int, OrderedMap<int, int>> items;
	// The areas whose gift has come.
	std::vector<int> givenAreas;
};
JSON_FIELDS(MetaLandmarkStoragedataConfig, items, givenAreas)

class MetaLandmarkStorageManager : public Manager<MetaLandmarkStorageManager> {
public:
	const auto& AllItems() const { return data->items; }
	int GetItemCount(int itemId, int level) const;
	void AddItem(int itemId, int level);
	void RemoveItem(int itemId, int level);
	// Once for each area.
	void Give(int areaId, int itemId, int level);

private:
	Saved<MetaLandmarkStoragedataConfig> data{"landmarkStorageData"};
};
