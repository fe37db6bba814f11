/*
 * Loads the map game's record and starts its experience and level, which lie in CurrencyAssets and
 * not in the manager. It also links its discoveries to the main board's collection for as long as
 * it lives.
 */
#include "framework/data/MetaDataManager.h"

#include "framework/currency/CurrencyAssets.h"
#include "framework/data/DataManager.h"

static const DataSections sections = {
	{"cellData", DataSection::PlainCells, "{}", "MetaArea-"},
	{"discoveries", DataSection::Value, "{}", "MetaDiscoveries", false},
	{"bubbleData", DataSection::List, "[]", "MetaBubble-"},
	{"areaUnlockerKeyData", DataSection::List, "[]", "MetaKey-"},
	{"inventory", DataSection::Value, "{}", "MetaInventory"},
	{"otherData", DataSection::Value, "{}"},
	{"unlockArea", DataSection::Value, "[]", "MetaUnloackArea"},
	{"storageData", DataSection::Text, "null", "MetaStorage"},
	{"landmarkData", DataSection::Text, "null"},
	{"landmarkStorageData", DataSection::Text, "null"},
	{"metaFeedData", DataSection::Text, "null", "MetaFeed"},
	{"marketData", DataSection::Text, "null", "MetaMarket"},
	{"features", DataSection::Value, "{}", "MetaFeatures"},
};

MetaDataManager::MetaDataManager() : BoardRecord(::sections, "MetaPlayerData", "Meta") {}

XP& MetaDataManager::MetaXP() { return CurrencyAssets::Get().metaXP; }
PlayerLevel& MetaDataManager::MetaPlayerLevel() { return CurrencyAssets::Get().metaLevel; }
bool MetaDataManager::IsMetaRewardLoad() { return MetaPlayerLevel().Value() > 4; }

void MetaDataManager::OnCreate() {
	Manager::OnCreate();
	if (Instance() != this)
		return;
	MetaXP().Init();
	MetaPlayerLevel().Init();
	LoadPlayerData();
	// The link is made only if the main manager exists by now, so that one has to be created
	// first.
	if (DataManager* main = DataManager::Instance())
		main->discovery.alsoFound = &discovery;
	OnLoadingDone();
}

void MetaDataManager::OnDestroy() {
	if (Instance() == this) {
		// alsoFound points into this object and would dangle if it stayed set after the manager is
		// gone.
		if (DataManager* main = DataManager::Instance())
			main->discovery.alsoFound = nullptr;
		MetaXP().OnDestroy();
		MetaPlayerLevel().OnDestroy();
	}
	Manager::OnDestroy();
}
