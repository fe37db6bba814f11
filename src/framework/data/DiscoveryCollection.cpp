#include "framework/data/DiscoveryCollection.h"

#include "framework/data/BoardRecord.h"

static const char* const section = "discoveries";

bool DiscoveryCollection::IsItemDiscovered(int itemId, int level) const {
	return record.GetEntry(section, std::to_string(itemId)).contains(std::to_string(level));
}

void DiscoveryCollection::AddToDiscovery(int itemId, int level, Vec3 position) {
	if (IsItemDiscovered(itemId, level))
		return;
	Json levels = record.GetEntry(section, std::to_string(itemId));
	if (!levels.is_object())
		levels = Json::object();
	levels[std::to_string(level)] = false;
	record.SaveEntry(section, std::to_string(itemId), std::move(levels));
	onAddToDiscovery(itemId, level, position);
}
