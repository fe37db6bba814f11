/*
 * Works out what a slot offers now, what it costs and whether it counts as a free chest, finding
 * the slot's rule by name at each call. Offer joins the saved draw with a new random pick, and the
 * price methods then judge the offer that the caller hands them. Nothing is saved here, so a draw
 * holds only once the caller gives it to MarketManager::Save.
 */
#include "economy/market/MarketItemSlotConfig.h"

#include "board/items/ResourceManager.h"
#include "board/items/WaitingReward.h"
#include "economy/market/MarketManager.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"

std::vector<int> MarketItemSlotConfig::ListedChains() const {
	std::vector<int> chains;
	// The empty list makes Offer answer with ItemIDConstant::None as the item.
	if (keys > 0 && UsefulRewards::AreKeysNeeded())
		return chains;
	for (const std::string& name : items)
		if (const auto item = ResourceManager::Instance()->FindItem(name + " 0"))
			chains.push_back(item->id);
	return chains;
}

MarketSlotSaveDataConfig MarketItemSlotConfig::Offer() const {
	const MarketRule* kind = MarketRule::Find(rule);
	if (!kind || levels.empty())
		return {};
	const MarketManager* market = MarketManager::Instance();
	const MarketSlotSaveDataConfig* drawn = market ? market->GetSaveItem(tab, id) : nullptr;
	// A saved draw brings its buyCount and level along, even when the rule has the item picked
	// again below. Without one, the count starts at 0.
	MarketSlotSaveDataConfig offer = drawn ? *drawn : MarketSlotSaveDataConfig{0, -1, Random::Pick(levels)};
	if (drawn && kind->keepsDrawn)
		return offer;
	const std::vector<int> chains = kind->items ? kind->items(*this) : ListedChains();
	offer.itemId = chains.empty() ? ItemIDConstant::None : Random::Pick(chains);
	return offer;
}

int MarketItemSlotConfig::GetCoinAmount(const MarketSlotSaveDataConfig& offer) const {
	const MarketRule* kind = MarketRule::Find(rule);
	// A rule's price replaces the one in content even when it comes out as 0.
	return kind && kind->coins ? kind->coins(offer.itemId, offer.itemLevel) : coins;
}

int MarketItemSlotConfig::GetGemsAmount(const MarketSlotSaveDataConfig& offer) const {
	const MarketRule* kind = MarketRule::Find(rule);
	return kind && kind->gems ? kind->gems(offer.itemId, offer.itemLevel) : gems;
}

bool MarketItemSlotConfig::IsFixSlot() const {
	const MarketRule* kind = MarketRule::Find(rule);
	return kind && kind->isFix;
}

bool MarketItemSlotConfig::IsFreeChest(const MarketSlotSaveDataConfig& offer) const {
	if (GetCoinAmount(offer) > 0 || GetGemsAmount(offer) > 0 || keys > 0)
		return false;
	const MarketRule* kind = MarketRule::Find(rule);
	return (kind && kind->isFreeChest && kind->isFreeChest()) ||
		   (isChestSlot && (offer.itemId == ItemIDConstant::FreeChest || offer.itemId == ItemIDConstant::MetaFreeChest));
}
