/*
 * Groups the free, movable items of the cells by id and level and gives back the group whose merge
 * is worth most.
 */
#include "board/cells/BestToMerge.h"

#include "board/cells/BaseCell.h"
#include "board/items/BaseItem.h"

#include <map>

std::vector<BaseCell*> BestToMerge(const std::vector<BaseCell*>& cells) {
	std::map<std::pair<int, int>, std::vector<BaseCell*>> kinds;
	for (BaseCell* cell : cells)
		if (const BaseItem* item = cell->Item(); item && !cell->IsBlock() && item->CanMergeItem() && item->CanMoveItem())
			kinds[{item->itemID, item->level}].push_back(cell);
	// The more come out of it, and the more valuable they are, the better.
	std::pair<size_t, int> rank;
	std::vector<BaseCell*> best;
	// Three or four rank 1, five or more rank 5, so five of level 0 beat three of level 6. A tie
	// stays with the lower id.
	for (const auto& [kind, same] : kinds)
		if (const std::pair here{same.size() >= 5 ? 5u : same.size() / 3, kind.second + 1}; here.first > 0 && here > rank) {
			rank = here;
			best = same;
		}
	return best;
}
