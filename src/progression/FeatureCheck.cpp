/*
 * Looks for a name among the places of the Hud first, then among the items, which must also still
 * be given.
 */
#include "progression/FeatureCheck.h"

#include "board/items/ResourceManager.h"
#include "board/items/WaitingReward.h"
#include "framework/Hud.h"

bool FeatureCheck::IsThere(const std::string& needs) {
	if (needs.empty() || Hud::Place(needs))
		return true;
	const ResourceManager& resources = *ResourceManager::Instance();
	const auto item = resources.FindItem(needs);
	return item && resources.HasItem(item->id, item->level) && UsefulRewards::IsGiven(item->id);
}
