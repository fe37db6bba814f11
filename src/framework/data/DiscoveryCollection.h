// Which items the player has ever made or found on a board, and for which of them the collection book still has a gift:
// item id -> level -> whether that was claimed. It lies in the board's record.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Vec.h"

class BoardRecord;

class DiscoveryCollection {
public:
	explicit DiscoveryCollection(BoardRecord& record) : record(record) {}

	// Item id, level, where it is. For the first time only.
	Signal<int, int, Vec3> onAddToDiscovery;
	// The same, each time that such a thing is made or found.
	Signal<int, int, Vec3> onSeen;
	// Item id, level: its gift came or was claimed.
	Signal<int, int> onUnClaimedItemValueChange;

	// Another board's collection: what was found there counts as found here, and has no gift here.
	const DiscoveryCollection* alsoFound = nullptr;

	bool IsItemDiscovered(int itemId, int level) const;
	// Any level of it, on this board.
	bool IsTypeDiscovered(int itemId) const;
	void AddToDiscovery(int itemId, int level, Vec3 position);

	// True also for what was never found.
	bool IsItemClaimed(int itemId, int level) const;
	bool HasUnClaimedItem() const;
	bool HasUnClaimedItem(int itemId) const;
	// Pays nothing. What was never found counts as found from now on.
	void AddRewardClaim(int itemId, int level);

private:
	void Save(int itemId, int level, bool isClaimed);

	BoardRecord& record;
};
