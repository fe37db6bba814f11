// The hub of a board: it has all areas, puts new items on free cells, answers searches over the whole board, and tells
// who cares what happened on it. Islands and the map game have one too.
#pragma once

#include "board/FindAction.h"
#include "board/cells/Area.h"
#include "engine/core/Signal.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

#include <unordered_map>

// What points at things that give keys.
struct KeyHelp {
	FindAction::List collect, make, merge;
};

struct LastHealCellConfig {
	int areaId = 0, cellId = 0;
};
JSON_FIELDS(LastHealCellConfig, areaId, cellId)

class AreaManager : public Manager<AreaManager> {
public:
	KeyHelp keyHelp;
	// Puts items that cover several cells on the board, once the cells are loaded.
	Signal<> onCellsLoaded;

	// Area id.
	Signal<int> onAreaUnlock;
	// Item id, level, cell.
	Signal<int, int, BaseCell*> onItemRemove, onItemAdd, onItemClick, onBlockCellItemUnlock;
	// Area id, cell id.
	Signal<int, int> onCellClick;
	// A second after the board was loaded.
	Signal<> onAllAreaItemLoad;

	AreaManager();
	~AreaManager() override;

	// Works out what lies beside what.
	void SetAreas(std::vector<Area*> newAreas);
	// Loads all cells and items. The scene calls it when all its features are ready.
	void Init();

	// ---- The grid ----

	// The cell under that point of the ground. None beside the board.
	BaseCell* CellAt(Vec3 world) const;

	// ---- New items. True when the item stands on the board. ----

	// Beside an equal item, anywhere on the board.
	bool AddItemNearSameItem(Vec3 from, int itemID, int level, bool isMakeReadyItem = false);
	// In the open area nearest to that place, from where it flies in.
	bool AddItem(Vec3 from, int itemID, int level, bool isMakeReadyItem = false);
	bool AddItemNearbyCell(BaseCell* cell, int itemID, int level, float animationDealy = 0,
						   bool isMakeReadyItem = false, bool isRedirectCamera = false);
	bool AddItemInPerticulerArea(Vec3 from, int itemID, int level, bool isMakeReadyItem, int areaId);
	// Open ones only.
	Area* FindNearArea(Vec3 position) const;
	// In the areas around that one, the nearest first.
	BaseCell* FindEmptyCell(Area* area) const;
	BaseCell* FindBlockerCell(Area* area) const;

	// ---- Searches ----

	const std::vector<Area*>& GetAreas() const { return areas; }
	Area* GetArea(int areaId) const;
	BaseCell* FindCell(int areaId, int cellId) const;
	bool IsUNlockArea(int areaId) const;
	Area* GetNextLockArea() const;
	Area* GetLastUnlokedArea() const;
	bool IsAnyEmptyCell() const;
	std::vector<BaseCell*> GetUnlockCell() const;
	BaseCell* GetUnHealCell() const;
	std::vector<BaseCell*> FindItemCell(int itemId, int itemLevel) const;
	std::vector<BaseCell*> GetSameTypeMergebleItemCell(int itemId, int itemLevel) const;
	std::vector<BaseCell*> GetSameTypeAllItemCell(int itemId, int itemLevel) const;
	// Mergeable ones, also in the fog; otherwise all that are not in the fog.
	std::vector<BaseCell*> GetItemsWithItemId(int itemId, bool onlyMergeableItem) const;
	// Of a random area.
	BaseCell* FindMergeableItem() const;
	std::vector<BaseItem*> GetAllItems() const;
	void ConvertAllItemToCoin(int itemID);

	// ---- Healing ----

	// Those of one kind in open areas, in their order on the board. Whoever heals such cells goes through them.
	template <class Kind> std::vector<Kind*> CellsOfKind() const {
		std::vector<Kind*> found;
		for (const Area* area : areas)
			for (BaseCell* cell : area->Cells())
				if (Kind* fits = area->IsAreaUnlock() ? dynamic_cast<Kind*>(cell) : nullptr)
					found.push_back(fits);
		return found;
	}
	void SetLastHealCell(BaseCell* cell);
	// For analytics.
	std::string GetLastHealCellName() const;

	// ---- The tutorial ----

	// Only these cells of the area can be touched.
	void LockCellTemp(int areaId, const std::vector<int>& cellIds);
	void UnlockTmpLockCell();

	// ---- Pointers ----

	void ShowPointerAtCell(BaseCell* cell);
	void ShowPointerOnBlockerCell(BaseCell* cell);
	void ShowPointerOnArea(Area* area);
	// At something that gives keys.
	void ShowPointerOnKey();

private:
	static int64_t GridKey(Vec3 world) {
		return int64_t(std::lround(world.x)) << 32 ^ (std::lround(world.z) & 0xffffffff);
	}

	std::vector<Area*> areas;
	std::unordered_map<int64_t, BaseCell*> grid;
	Saved<LastHealCellConfig> lastHealCell{"lastHealCell", besideBoard};
	Ref<BaseCell> lastSelectedBlockerCell;
	bool isShowArrowOnKey = false;
};
