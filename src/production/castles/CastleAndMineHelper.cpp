#include "production/castles/CastleAndMineHelper.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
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
		if (part && chest && planter) {
			CastleItems::chests[part->id] = chest->id;
			CastleItems::planters[part->id] = planter->id;
		}
	}
}

void CastleAndMineHelper::OnStart() {
	AreaManager::Instance()->onCellsLoaded.Add(this, [this] {
		InitAllCastles();
		InitAllMines();
	});
}

// In the order of their ids.
template <class Building> static void InitAll(int chainId, std::map<int, Building*>& buildings) {
	const ItemContainer* chain = ResourceManager::Instance()->GetItemContainer(chainId);
	for (int id = 0; chain && id < int(chain->levels.size()); ++id) {
		BaseItem* item = BaseItem::Create(chainId, id, AreaManager::Instance()->Object());
		auto* building = dynamic_cast<Building*>(item);
		if (building && building->Init())
			buildings[id] = building;
		else if (item)
			item->Object().Destroy();
	}
}

void CastleAndMineHelper::InitAllCastles() {
	InitAll(ItemIDConstant::Castle, castles);
	Update();
}

void CastleAndMineHelper::InitAllMines() {
	InitAll(ItemIDConstant::Mine, mines);
}

void CastleAndMineHelper::Update() {
	CastleItems::currentPlanter = GetCurrentCastlePlanterID();
	AnalyticsEventManager::currentCastle = ResourceManager::Instance()->GetReportName(GetCurrentCastleItemId());
}

template <class Building> static Building* Find(const std::map<int, Building*>& buildings, int id) {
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

bool CastleAndMineHelper::IsFirstMineUnlock() const {
	const MineFactory* mine = GetMine(0);
	return mine && !mine->IsCellsBlock();
}

bool CastleAndMineHelper::IsFirstCastleConstructed() const {
	const CastleBeauty* castle = GetCastle(0);
	return castle && castle->IsFirstTimeConstructed();
}

bool CastleAndMineHelper::IsLastCastleConstructed() const {
	return GetBuildedCastleItemIds().size() == castles.size();
}

int CastleAndMineHelper::GetCurrentCastleItemId() const {
	int current = castles.empty() ? ItemIDConstant::None : castles.begin()->second->PutItemID();
	for (auto castle = castles.begin(); castle != castles.end(); ++castle)
		if (castle->second->IsAllItemPut())
			current = (std::next(castle) == castles.end() ? castle : std::next(castle))->second->PutItemID();
	return current;
}

template <class Fits> static std::vector<int> PartsOf(const std::map<int, CastleBeauty*>& castles, Fits fits) {
	std::vector<int> parts;
	for (const auto& [id, castle] : castles)
		if (fits(*castle))
			parts.push_back(castle->PutItemID());
	return parts;
}

std::vector<int> CastleAndMineHelper::GetOngoingCastleItemIds(bool isCheckItemDiscovery) const {
	return PartsOf(castles, [&](const CastleBeauty& castle) {
		return !castle.IsFirstTimeConstructed() &&
			   (!isCheckItemDiscovery || GameMode::Current().record->discovery.IsItemDiscovered(castle.PutItemID(), 0));
	});
}

std::vector<int> CastleAndMineHelper::GetBuildedCastleItemIds() const {
	return PartsOf(castles, [](const CastleBeauty& castle) { return castle.IsFirstTimeConstructed(); });
}

std::vector<int> CastleAndMineHelper::GetFiveStartCastleItemIds() const {
	return PartsOf(castles, [](const CastleBeauty& castle) { return castle.IsFirstTimeConstructed() && castle.IsMaxLevel(); });
}

// ---- Chests and planters ----

static std::vector<int> GiversOf(const std::vector<int>& partIds, const std::map<int, int>& mapping) {
	std::vector<int> givers;
	for (const int id : partIds)
		if (const auto found = mapping.find(id); found != mapping.end())
			givers.push_back(found->second);
	return givers;
}

std::vector<int> CastleAndMineHelper::ChestsOf(const std::vector<int>& partIds) {
	return GiversOf(partIds, CastleItems::chests);
}

std::vector<int> CastleAndMineHelper::PlantersOf(const std::vector<int>& partIds) {
	return GiversOf(partIds, CastleItems::planters);
}

static int FirstOf(const std::vector<int>& ids) {
	return ids.empty() ? ItemIDConstant::None : ids.front();
}

int CastleAndMineHelper::GetCurrentCastleChestID() const {
	return FirstOf(ChestsOf({GetCurrentCastleItemId()}));
}

int CastleAndMineHelper::GetCurrentCastlePlanterID() const {
	return FirstOf(PlantersOf({GetCurrentCastleItemId()}));
}
