// Which items the player has ever made or found on a board: item id -> level -> whether its reward was claimed. It lies in
// the board's record.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Vec.h"

class BoardRecord;

class DiscoveryCollection {
public:
	explicit DiscoveryCollection(BoardRecord& record) : record(record) {}

	// Item id, level, where it is. For the first time only.
	Signal<int, int, Vec3> onAddToDiscovery;

	bool IsItemDiscovered(int itemId, int level) const;
	void AddToDiscovery(int itemId, int level, Vec3 position);

private:
	BoardRecord& record;
};
