/*
 * Joins the areas of a board into one grid and answers questions that span them. SetAreas must
 * come before Init: it fills the grid and the neighbour lists that placement and searches read,
 * while Init loads the areas and then raises the signals. A new item passes from here to an area,
 * which picks the cell, and on to that cell, which creates the item. Many searches walk the areas
 * in list order and stop at the first match, so that order decides who wins.
 */
#include "board/cells/AreaManager.h"

#include "board/CharacterChains.h"
#include "board/TutorialPointer.h"
#include "board/cells/BestToMerge.h"
#include "board/hands/CameraMovement.h"
#include "board/items/BaseItem.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"
#include "framework/CoroutineRunner.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/ToastMessageView.h"

AreaManager::AreaManager() = default;
AreaManager::~AreaManager() = default;

// Call it once per board, before any cell is loaded: neighbours are appended to what the cells'
// lists already hold.
void AreaManager::SetAreas(std::vector<Area*> newAreas) {
	areas = std::move(newAreas);
	// The grid has to be complete before the next loop starts, as a cell's neighbour may belong to
	// an area further down the list.
	for (const Area* area : areas)
		for (BaseCell* cell : area->Cells())
			grid[GridKey(cell->Position())] = cell;

	for (Area* area : areas) {
		std::vector<Area*> others = areas;
		std::erase(others, area);
		// Stable, so that areas at the same distance keep their list order and placement stays
		// predictable.
		std::stable_sort(others.begin(), others.end(), [area](const Area* a, const Area* b) {
			return Distance(a->Position(), area->Position()) < Distance(b->Position(), area->Position());
		});
		// The areas that share an edge with this one. It gets in here itself through its inner
		// cells, but the copy below draws from the others, which lack it.
		std::set<const Area*> beside;
		for (BaseCell* cell : area->Cells())
			for (const Vec3 way : {Vec3{0, 0, 1}, Vec3{1, 0, 0}, Vec3{0, 0, -1}, Vec3{-1, 0, 0}})
				if (BaseCell* neighbour = CellAt(cell->Position() + way)) {
					// The order is +z, +x, -z, -x. A cell's own searches go through its neighbours
					// in this order, so changing it changes which free cell gets an item.
					cell->nearByCell.push_back(neighbour);
					beside.insert(neighbour->myArea);
				}
		std::copy_if(others.begin(), others.end(), std::back_inserter(area->nearByArea),
					 [&beside](const Area* other) { return beside.contains(other); });
		// Moved only now, since the copy above still reads it. That copy keeps the order too, so
		// nearByArea also runs from the nearest to the farthest.
		area->nearBySortedArea = std::move(others);
	}
}

void AreaManager::Init() {
	for (Area* area : areas)
		area->LoadData();
	onCellsLoaded();
	// In fog and under clouds. What the player has by then stays.
	GameMode::Current().record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int, Vec3) {
		if (itemId != ItemIDConstant::Character)
			return;
		// Goes through the cells and not the index, because KeepUseful changes the index on its
		// way. Cells held by the tutorial are left out, though IsBlock is true for them as well.
		for (const Area* area : areas)
			for (BaseCell* cell : area->Cells())
				if (cell->IsBlock() && !cell->TmpLock())
					cell->KeepUseful();
	});
	// The board may be gone before the second is over, hence WhileAlive.
	CoroutineRunner::Wait(1, WhileAlive(this, [this] { onAllAreaItemLoad(); }));
}

// The point is rounded to whole x and z, and y doesn't count: (2.4, 0, 3.6) finds the cell at x 2,
// z 4.
BaseCell* AreaManager::CellAt(Vec3 world) const {
	const auto found = grid.find(GridKey(world));
	return found == grid.end() ? nullptr : found->second;
}

// ---- New items ----

bool AreaManager::AddItemNearSameItem(Vec3 from, int itemID, int level, bool isMakeReadyItem) {
	// The first area in the list that offers a cell wins, however far it is from the starting
	// point. The fallback below runs only if none offers one; a failure to add the item is
	// returned as it is.
	for (Area* area : areas)
		if (BaseCell* cell = area->FindNearEmptyCellWithSameItem(itemID, level))
			return cell->AddItem(itemID, level, {}, from, 0, isMakeReadyItem);
	return AddItem(from, itemID, level, isMakeReadyItem);
}

bool AreaManager::AddItem(Vec3 from, int itemID, int level, bool isMakeReadyItem) {
	Area* area = FindNearArea(from);
	// Without an open area there is no cell either, and the caller gets false.
	BaseCell* cell = area ? area->FindEmptyCell(from, itemID, level, area) : nullptr;
	if (!cell || !cell->AddItem(itemID, level, {}, from, 0, isMakeReadyItem))
		return false;
	After(cell->Object(), 0.45f, [cell] {
		if (VFXManager* effects = VFXManager::Instance())
			effects->PlayPixirewardParticle(*cell);
	});
	return true;
}

static void MoveCameraTo(Vec3 position) {
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(position);
}

bool AreaManager::AddItemNearbyCell(BaseCell* cell, int itemID, int level, float animationDealy, bool isMakeReadyItem,
									bool isRedirectCamera) {
	// The search begins in the cell's own area, and the item flies out of the given cell.
	BaseCell* empty = cell->myArea->FindEmptyCell(cell, itemID, level);
	if (!empty || !empty->AddItem(itemID, level, {}, cell->Position(), animationDealy, isMakeReadyItem))
		return false;
	if (isRedirectCamera)
		MoveCameraTo(empty->Position());
	return true;
}

bool AreaManager::AddItemInPerticulerArea(Vec3 from, int itemID, int level, bool isMakeReadyItem, int areaId) {
	Area* area = GetArea(areaId);
	BaseCell* cell = area ? area->FindEmptyCellInPerticlerArea(from, area) : nullptr;
	// In the wanted area the item gets no origin, so it appears in place. If that area is unknown
	// or has no free cell, the item goes beside an equal one or to the nearest open area, and then
	// it does fly in from the given point.
	return cell ? cell->AddItem(itemID, level, {}, {}, 0, isMakeReadyItem)
				: AddItemNearSameItem(from, itemID, level, isMakeReadyItem);
}

Area* AreaManager::FindNearArea(Vec3 position) const {
	Area* nearest = nullptr;
	// Only a strictly nearer area replaces the one found so far, so of two at equal distance the
	// first in the list stays. Null if none is open.
	for (Area* area : areas)
		if (area->IsAreaUnlock() &&
			(!nearest || Distance(position, area->Position()) < Distance(position, nearest->Position())))
			nearest = area;
	return nearest;
}

BaseCell* AreaManager::FindEmptyCell(Area* area) const {
	// The area itself isn't in its own list, so whoever wants it considered has to search it
	// first.
	for (const Area* other : area->nearBySortedArea)
		if (BaseCell* cell = other->FindEmptyCell())
			return cell;
	return nullptr;
}

BaseCell* AreaManager::FindBlockerCell(Area* area) const {
	for (const Area* other : area->nearBySortedArea)
		if (BaseCell* cell = other->FindBlockerCell())
			return cell;
	return nullptr;
}

// ---- Searches ----

template <class Fits> static Area* First(const std::vector<Area*>& areas, Fits fits) {
	const auto found = std::find_if(areas.begin(), areas.end(), fits);
	return found == areas.end() ? nullptr : *found;
}

Area* AreaManager::GetArea(int areaId) const {
	return First(areas, [areaId](const Area* area) { return area->AreaId() == areaId; });
}

BaseCell* AreaManager::FindCell(int areaId, int cellId) const {
	if (const Area* area = GetArea(areaId))
		for (BaseCell* cell : area->Cells())
			if (cell->CellId() == cellId)
				return cell;
	return nullptr;
}

bool AreaManager::IsUNlockArea(int areaId) const {
	const Area* area = GetArea(areaId);
	return area && area->IsAreaUnlock();
}

Area* AreaManager::GetNextLockArea() const {
	return First(areas, [](const Area* area) { return !area->IsAreaUnlock(); });
}

Area* AreaManager::GetLastUnlokedArea() const {
	// The first such area in list order, not the one that was unlocked most recently.
	return First(areas, [](const Area* area) { return area->IsAreaUnlockButNotOpen(); });
}

bool AreaManager::IsAnyEmptyCell() const {
	// Both pointers serve as a yes or no here: the cell tells whether the area fits, the area
	// whether there is one.
	return First(areas, [](const Area* area) { return area->FindEmptyCell(); });
}

std::vector<BaseCell*> AreaManager::GetUnlockCell() const {
	std::vector<BaseCell*> all;
	for (const Area* area : areas)
		for (BaseCell* cell : area->GetUnlockCell())
			all.push_back(cell);
	return all;
}

BaseCell* AreaManager::GetUnHealCell() const {
	for (const Area* area : areas)
		if (BaseCell* cell = area->IsAreaUnlock() ? area->GetUnHealCell() : nullptr)
			return cell;
	return nullptr;
}

// The cells with that item which are not in the fog, and whose item fits.
template <class Fits>
static std::vector<BaseCell*> ItemCells(const std::vector<Area*>& areas, int itemId, int itemLevel, Fits fits) {
	std::vector<BaseCell*> found;
	// The index narrows this down to cells listed under that id and level. HasItem has to be asked
	// before the predicate, which takes the item by reference.
	for (const Area* area : areas)
		for (BaseCell* cell : area->GetSameTypeItemCell(itemId, itemLevel))
			if (!cell->IsBlock() && cell->HasItem() && fits(*cell->Item()))
				found.push_back(cell);
	return found;
}

std::vector<BaseCell*> AreaManager::FindItemCell(int itemId, int itemLevel) const {
	return ItemCells(areas, itemId, itemLevel, [](const BaseItem&) { return true; });
}

std::vector<BaseCell*> AreaManager::GetSameTypeMergebleItemCell(int itemId, int itemLevel) const {
	return ItemCells(areas, itemId, itemLevel, [](const BaseItem& item) { return item.CanMergeItem(); });
}

std::vector<BaseCell*> AreaManager::GetSameTypeAllItemCell(int itemId, int itemLevel) const {
	return ItemCells(areas, itemId, itemLevel, [](const BaseItem& item) { return item.IsItemReadyToGiveAnySystem(); });
}

std::vector<BaseCell*> AreaManager::GetItemsWithItemId(int itemId, bool onlyMergeableItem) const {
	std::vector<BaseCell*> found;
	for (const Area* area : areas)
		for (BaseCell* cell : area->GetSameTypeItemCell(itemId))
			if (cell->HasItem() && (onlyMergeableItem ? cell->Item()->CanMergeItem() : !cell->IsBlock()))
				found.push_back(cell);
	return found;
}

BaseCell* AreaManager::FindMergeableItem() const {
	// Any cell that BestToMerge returns will do, so one is drawn at random. An empty list is
	// caught first, as there would be nothing to draw from.
	const std::vector<BaseCell*> best = BestToMerge(GetUnlockCell());
	return best.empty() ? nullptr : Random::Pick(best);
}

std::vector<BaseItem*> AreaManager::GetAllItems() const {
	std::vector<BaseItem*> all;
	for (const Area* area : areas)
		for (BaseItem* item : area->GetAllItems())
			all.push_back(item);
	return all;
}

void AreaManager::ConvertAllItemToCoin(int itemID) {
	// The list is a copy of its own, so the cells may leave the index while the loop runs. The
	// coin's level is worked out before the call, when the old item still stands there. Mergeable
	// items in the fog are converted too.
	for (BaseCell* cell : GetItemsWithItemId(itemID, true))
		cell->ConvertItemToCoin(ItemIDConstant::Coin,
								CharacterChains::GetCoinLevelAccordingToItemLevel(cell->Item()->Level()));
}

// ---- Healing ----

void AreaManager::SetLastHealCell(BaseCell* cell) {
	lastHealCell.Set({cell->myArea->AreaId(), cell->CellId()});
}

std::string AreaManager::GetLastHealCellName() const {
	// Area 3 and cell 12 give AreaID_3_CellID_12. BaseAreaUnlocker sends this text along when an
	// area opens, so a new format would split the statistics.
	return fmt::format("AreaID_{}_CellID_{}", lastHealCell->areaId, lastHealCell->cellId);
}

// ---- The tutorial ----

void AreaManager::LockCellTemp(int areaId, const std::vector<int>& cellIds) {
	// A locked area needs no lock of this kind, as IsBlock already holds for all its cells.
	if (Area* area = GetArea(areaId); area && area->IsAreaUnlock())
		area->UnlockSpecificCell(cellIds);
}

void AreaManager::UnlockTmpLockCell() {
	for (Area* area : areas)
		area->UnlockTmpLockCells();
}

// ---- Pointers ----

// The finger's tip touches the item when it comes down.
static constexpr Vec3 overItem{0, 1.05f};

void AreaManager::ShowPointerAtCell(BaseCell* cell) {
	const bool isCharacter = cell->HasItem() && cell->Item()->MyItemID() == ItemIDConstant::Character;
	TutorialPointer* pointer = TutorialPointer::Spawn(Object(), cell->Position());
	isCharacter ? pointer->ShowBriefly({1, 1.25f}, 40) : pointer->ShowBriefly(overItem, 0);
}

void AreaManager::ShowPointerOnBlockerCell(BaseCell* cell) {
	ToastMessageView::Tell(ToastMessageConstant::RemoveBlocker);
	// The toast answers each call, but the finger isn't spawned again for the same cell until the
	// pointer's callback has cleared the memory. Another cell gets its finger at once.
	if (lastSelectedBlockerCell == cell)
		return;
	lastSelectedBlockerCell = cell;
	TutorialPointer::Spawn(Object(), cell->Position())->ShowBriefly(overItem, 0, [this] {
		lastSelectedBlockerCell = {};
	});
}

void AreaManager::ShowPointerOnArea(Area* area) {
	TutorialPointer::Spawn(Object(), area->Position())->ShowBriefly(overItem, 0);
}

void AreaManager::ShowPointerOnKey() {
	// Collecting is tried first, then merging, then making, and the first that succeeds ends the
	// search. If none does, the flag stays off and the next call searches again.
	if (isShowArrowOnKey || !(FindAction::FindFirst(keyHelp.collect) || FindAction::FindFirst(keyHelp.merge) ||
							  FindAction::FindFirst(keyHelp.make)))
		return;
	// Further calls are ignored for two seconds, so that quick taps don't pile up pointers.
	isShowArrowOnKey = true;
	After(Object(), 2, [this] { isShowArrowOnKey = false; });
}
