// Puts the landmarks on the map, and lets the player exchange them: the view of the store opens, whatever is picked there
// stands on its place at once, and is kept when the player says so. Only then anything is saved: whoever leaves before
// finds the old one again, and nothing is lost or doubled.
#pragma once

#include "board/items/ItemContainer.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"
#include "mapgame/landmarks/LandmarkConfig.h"

class Area;
class MetaLandmarkItem;

struct ItemIdAndLevelConfig {
	int itemId = -1, level = 0;
	bool operator==(const ItemIdAndLevelConfig&) const = default;
};
JSON_FIELDS(ItemIdAndLevelConfig, itemId, level)

struct MetaLandmarkDataConfig {
	// By area; those that the player has never changed are missing.
	OrderedMap<int, ItemIdAndLevelConfig> landmarkData;
};
JSON_FIELDS(MetaLandmarkDataConfig, landmarkData)

class MetaLandmarkItemHelper : public Manager<MetaLandmarkItemHelper> {
public:
	void OnCreate() override;
	void OnStart() override;

	// As soon as the area can be seen, once.
	void Place(Area& area);
	MetaLandmarkItem* Find(int areaId) const;
	LandmarkStorageContainerType GetLandmarkTypeById(int itemId) const;

	// ---- The exchange ----

	// Opens the view for that one. One that the player was trying out elsewhere is tried out here.
	void Exchange(MetaLandmarkItem& landmark);
	bool IsExchanging(const MetaLandmarkItem& landmark) const;
	// What stands there now, and what stood there before.
	const ItemIdAndLevelConfig& Shown() const { return shown; }
	const ItemIdAndLevelConfig& MainItem() const { return mainItem; }
	void Try(const ItemIdAndLevelConfig& which);
	// Keeps what stands there, or brings back what stood there.
	void Settle(bool isKept);
	// The same, and the view closes.
	void End(bool isKept);

private:
	struct Spot {
		int areaId, cellId;
		ItemIdAndLevelConfig first, gift;
	};
	const Spot* SpotOf(int areaId) const;
	ItemIdAndLevelConfig GetLandmarkFromAreaId(int areaId) const;
	MetaLandmarkItem* Create(int areaId, const ItemIdAndLevelConfig& which);

	std::vector<Spot> spots;
	OrderedMap<LandmarkStorageContainerType, std::vector<int>> landmarkMapping;
	Saved<MetaLandmarkDataConfig> data{"landmarkData"};
	// The area of the exchange; -1 if there is none.
	int exchangedArea = -1;
	ItemIdAndLevelConfig mainItem, shown;
};
