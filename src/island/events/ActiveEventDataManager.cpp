/*
 * Keeps the saved record of the open island, its energy and what is discovered there. The
 * constructor loads the record and sets up the energy under the event's own key; OnCreate then
 * starts the energy and links discoveries to the main board. Data of trading items is stored by
 * item id and then by level.
 */
#include "island/events/ActiveEventDataManager.h"

#include "board/items/ResourceManager.h"
#include "framework/CrossSceneNotificationManager.h"
#include "framework/data/DataManager.h"

// The names are the keys used to find the data; "eventTradingItemData" and "unlockEventArea" are
// repeated as text further down.
static const DataSections sections = {
	{"healCellData", DataSection::Cells, "{}"},
	{"cellData", DataSection::PlainCells, "{}"},
	{"eventTradingItemData", DataSection::Value, "{}"},
	{"otherData", DataSection::Value, "{}"},
	{"bubbleData", DataSection::List, "[]"},
	{"unlockEventArea", DataSection::Value, "[]"},
	{"marketData", DataSection::Text, "null"},
	{"eventEnergyShopData", DataSection::Text, "null"},
	{"discoveries", DataSection::Value, "{}"},
	{"features", DataSection::Value, "{}"},
};

// The base takes its keys from newEvent before the member moves it away, as bases are built first.
// The body must therefore use event.
ActiveEventDataManager::ActiveEventDataManager(ActiveEventRemoteAssetData newEvent)
	: BoardRecord(::sections, newEvent.DataSaveKey(), newEvent.DataSaveKey(), "unlockEventArea"), event(std::move(newEvent)) {
	LoadPlayerData();
	eventEnergy.key = event.DataSaveKey() + "EventEnergykey";
	eventEnergy.defaultValue = event.energy;
	eventEnergy.unitTimeUpdate = event.energySeconds;
}

void ActiveEventDataManager::OnCreate() {
	Manager::OnCreate();
	// Connected before Init, so that a change made while the energy starts up is heard as well.
	eventEnergy.onCurrencyChange.Add(this, [this](int) { CrossSceneNotificationManager::SaveEnergyFullTime(eventEnergy.FullTime()); });
	eventEnergy.Init();
	ShareDiscoveries();
}

void ActiveEventDataManager::OnDestroy() {
	eventEnergy.OnDestroy();
	Manager::OnDestroy();
}

void ActiveEventDataManager::ShareDiscoveries() {
	DataManager* main = DataManager::Instance();
	discovery.alsoFound = &main->discovery;
	std::set<int> shared;
	// A chain is listed by name alone; adding " 0" finds its first item, whose id then stands for
	// the chain at any level.
	for (const std::string& chain : event.mainGameItem)
		if (const auto first = ResourceManager::Instance()->FindItem(chain + " 0"))
			shared.insert(first->id);
	discovery.onAddToDiscovery.Add(this, [main, shared](int itemId, int level, Vec3 position) {
		if (shared.contains(itemId))
			main->discovery.AddToDiscovery(itemId, level, position);
	});
}

const Json& ActiveEventDataManager::GetEventTradingItemData(int itemId, int level) const {
	// Static, because a reference to it is returned.
	static const Json none;
	const Json& levels = GetEntry("eventTradingItemData", std::to_string(itemId));
	const auto saved = levels.find(std::to_string(level));
	return saved != levels.end() && saved->contains("itemData") ? saved->at("itemData") : none;
}

void ActiveEventDataManager::SaveEventCastleItemData(int itemId, int level, Json values) {
	// Changes a copy of the whole entry, so the item's other levels are kept. Item 12 at level 3
	// ends up under "12", then "3", then "itemData".
	Json levels = GetEntry("eventTradingItemData", std::to_string(itemId));
	if (!levels.is_object())
		levels = Json::object();
	levels[std::to_string(level)] = {{"itemData", std::move(values)}};
	SaveEntry("eventTradingItemData", std::to_string(itemId), std::move(levels));
}
