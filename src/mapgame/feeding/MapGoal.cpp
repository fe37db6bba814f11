/*
 * Ends the work on the map when the water count is zero and no item on an open cell is a loose
 * ingredient or has rewards waiting.
 */
#include "mapgame/feeding/MapGoal.h"

#include "board/cells/AreaManager.h"
#include "board/cells/BaseCell.h"
#include "board/items/CollectablesItems.h"
#include "board/items/PendingRewards.h"
#include "mapgame/feeding/MetaFeedManager.h"

static bool HasWater(const BaseItem* item) {
	const auto* drop = dynamic_cast<const CollectablesItems*>(item);
	const auto* well = item->GetComponent<PendingRewards>();
	// An item on a blocked cell doesn't count, whatever it holds.
	return !item->MyCell()->IsBlock() && ((drop && drop->isIngredient) || (well && !well->IsEmpty()));
}

bool MapGoal::IsWorkOver() const {
	return MetaFeedManager::Instance()->GetIngredientSize() == 0 && std::ranges::none_of(AreaManager::Instance()->GetAllItems(), HasWater);
}
