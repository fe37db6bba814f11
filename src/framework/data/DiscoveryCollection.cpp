/*
 * Keeps the found items in the record's section of discoveries, one entry per item id, so saving
 * and upload are left to BoardRecord. AddToDiscovery enters a new level as false, a gift that
 * waits, and AddRewardClaim turns it to true. Both save first and signal afterwards, so listeners
 * can already query the new state.
 */
#include "framework/data/DiscoveryCollection.h"

#include "framework/data/BoardRecord.h"

static const char* const section = "discoveries";

// False stands for a gift that waits.
static bool HasGift(const Json& levels) {
	return levels.is_object() && std::any_of(levels.begin(), levels.end(), [](const Json& isClaimed) { return isClaimed == false; });
}

bool DiscoveryCollection::IsItemDiscovered(int itemId, int level) const {
	return record.GetEntry(section, std::to_string(itemId)).contains(std::to_string(level)) ||
		   (alsoFound && alsoFound->IsItemDiscovered(itemId, level));
}

bool DiscoveryCollection::IsTypeDiscovered(int itemId) const {
	return !record.GetEntry(section, std::to_string(itemId)).is_null();
}

void DiscoveryCollection::Save(int itemId, int level, bool isClaimed) {
	// Works on a copy, since GetEntry gives read access only; SaveEntry then replaces the whole
	// entry, with its other levels intact.
	Json levels = record.GetEntry(section, std::to_string(itemId));
	if (!levels.is_object())
		levels = Json::object();
	levels[std::to_string(level)] = isClaimed;
	record.SaveEntry(section, std::to_string(itemId), std::move(levels));
}

void DiscoveryCollection::AddToDiscovery(int itemId, int level, Vec3 position) {
	const bool isNew = !IsItemDiscovered(itemId, level);
	if (isNew)
		Save(itemId, level, false);
	onSeen(itemId, level, position);
	if (!isNew)
		return;
	onAddToDiscovery(itemId, level, position);
	// A listener of onAddToDiscovery may have claimed the gift just now. AddRewardClaim has then
	// sent this signal already.
	if (!IsItemClaimed(itemId, level))
		onUnClaimedItemValueChange(itemId, level);
}

bool DiscoveryCollection::IsItemClaimed(int itemId, int level) const {
	return Member(record.GetEntry(section, std::to_string(itemId)), std::to_string(level), true);
}

bool DiscoveryCollection::HasUnClaimedItem() const {
	const Json& items = record.GetSection(section);
	return std::any_of(items.begin(), items.end(), HasGift);
}

bool DiscoveryCollection::HasUnClaimedItem(int itemId) const {
	return HasGift(record.GetEntry(section, std::to_string(itemId)));
}

void DiscoveryCollection::AddRewardClaim(int itemId, int level) {
	const bool wasWaiting = !IsItemClaimed(itemId, level);
	Save(itemId, level, true);
	if (wasWaiting)
		onUnClaimedItemValueChange(itemId, level);
}
