/*
 * Creates the castles and mines once the cells are loaded and keeps them in two maps by their
 * level in the chain. OnCreate first fills the tables in CastleItems that lead from a part to its
 * chest and planter, and adds a rule that redirects rewards nobody needs. Progress isn't stored
 * here: it is worked out from the castles at each question, and Update copies the result to
 * CastleItems and analytics, so it has to be called when the present castle changes.
 */
#include "production/castles/CastleAndMineHelper.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "board/items/WaitingReward.h"
#include "framework/Constant.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/CastleItems.h"
#include "production/mines/MineFactory.h"
#include "services/analytics/AnalyticsEventManager.h"

void CastleAndMineHelper::OnCreate() {
	Manager::OnCreate();
	const ResourceManager& resources = *ResourceManager::Instance();
	const ItemContainer* chain = resources.GetItemContainer(ItemIDConstant::Castle);
	for (size_t i = 0; chain && i < chain->levels.size(); ++i) {
		const auto config = FromJson<CastleConfig>(chain->levels[i].settings);
		const auto part = resources.FindItem(config.part), chest = resources.FindItem(config.chest),
				   planter = resources.FindItem(config.planter);
		// Both tables are filled together or not at all: a level with an unknown part, chest or
		// planter is left out, and GiverOf answers None for it.
		if (part && chest && planter) {
			CastleItems::chests[part->id] = chest->id;
			CastleItems::planters[part->id] = planter->id;
		}
	}
	UsefulRewards::rules.push_back(WhileAlive(this, [this](RewardConfig& reward) { KeepUseful(reward); }));
}

void CastleAndMineHelper::KeepUseful(RewardConfig& reward) const {
	// Currency, and items that are no castle's part, give no castle here and pass unchanged.
	const CastleBeauty* castle = reward.isCurruncyReward ? nullptr : GetCastleWithItemId(reward.itemID);
	if (!castle || castle->NeedsMoreParts())
		return;
	// Goes by id, so the earliest castle that lacks parts and isn't blocked gets them.
	for (const auto& [id, other] : castles)
		if (other->NeedsMoreParts() && !other->IsCellsBlock()) {
			// Only the chain is replaced: a part of level 3 becomes a level 3 part of the other
			// castle.
			reward.itemID = other->PutItemID();
			return;
		}
	// Reached when no open castle lacks parts; the level of the lost part sets the coins.
	reward = UsefulRewards::Coins(reward.level);
}

// In the order of their ids.
template <class Building> static void InitAll(int chainId, std::map<int, Building*>& buildings) {
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(chainId);
	for (int id = 0; chain && id < int(chain->levels.size()); ++id) {
		BaseItem* item = BaseItem::Create(chainId, id, AreaManager::Instance()->Object());
		auto* building = dynamic_cast<Building*>(item);
		// A building that refuses Init is destroyed and gets no entry, so the ids in the map can
		// have gaps.
		if (building && building->Init())
			buildings[id] = building;
		else if (item)
			item->Object().Destroy();
	}
}

void CastleAndMineHelper::OnStart() {
	AreaManager::Instance()->onCellsLoaded.Add(this, [this] {
		// Castles come first, because Update works out the present one from this map.
		InitAll(ItemIDConstant::Castle, castles);
		// Mines may hold rewards for it.
		Update();
		InitAll(ItemIDConstant::Mine, mines);
	});
}

// For the castle that is built with these parts.
static int GiverOf(int partId, const std::map<int, int>& givers) {
	const auto found = givers.find(partId);
	return found == givers.end() ? ItemIDConstant::None : found->second;
}

void CastleAndMineHelper::Update() {
	CastleItems::currentPlanter = GiverOf(GetCurrentCastleItemId(), CastleItems::planters);
	AnalyticsEventManager::currentCastle = ResourceManager::Instance()->GetReportName(GetCurrentCastleItemId());
}

template <class Building> static Building* Find(const std::map<int, Building*>& buildings, int id) {
	// Uses find, as a lookup of an unknown id must not add an empty entry that the loops over the
	// map would then follow.
	const auto found = buildings.find(id);
	return found == buildings.end() ? nullptr : found->second;
}

CastleBeauty* CastleAndMineHelper::GetCastle(int id) const {
	return Find(castles, id);
}

MineFactory* CastleAndMineHelper::GetMine(int id) const {
	return Find(mines, id);
}

CastleBeauty* CastleAndMineHelper::GetCastleWithItemId(int partId) const {
	// The map is keyed by castle id, not by part, so this has to search.
	for (const auto& [id, castle] : castles)
		if (castle->PutItemID() == partId)
			return castle;
	return nullptr;
}

void CastleAndMineHelper::ActivateCastle(int id) {
	if (CastleBeauty* castle = GetCastle(id))
		castle->UpdateLook();
}

// ---- How far the player has come ----

int CastleAndMineHelper::GetCurrentCastleItemId() const {
	// Starts with the first castle and moves on past each complete one. If 0 and 1 of three are
	// complete, the answer is the part of 2; if all are, it stays with the last. The loop doesn't
	// stop at an incomplete castle, so a complete 1 leads to 2 even while 0 lacks parts.
	int current = castles.empty() ? ItemIDConstant::None : castles.begin()->second->PutItemID();
	for (auto castle = castles.begin(); castle != castles.end(); ++castle)
		if (castle->second->IsAllItemPut())
			current = (std::next(castle) == castles.end() ? castle : std::next(castle))->second->PutItemID();
	return current;
}

int CastleAndMineHelper::GetCurrentCastleChestID() const {
	return GiverOf(GetCurrentCastleItemId(), CastleItems::chests);
}

std::vector<int> CastleAndMineHelper::GetBuildedCastleItemIds() const {
	std::vector<int> parts;
	for (const auto& [id, castle] : castles)
		if (castle->IsFirstTimeConstructed())
			parts.push_back(castle->PutItemID());
	return parts;
}
