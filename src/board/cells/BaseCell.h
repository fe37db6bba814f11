// One square of a board: it holds at most one item and keeps what is saved of it. The boards differ in how their
// squares open and what opens them; that is what the virtual operations are for. Cells stand as direct children of
// their area, one unit apart, and so do the items on them.
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "framework/data/CellConfig.h"

#include <functional>
#include <optional>

class Area;
class BaseItem;

// The item that a cell holds before anything of it was saved.
struct DefalutDataConfig {
	int itemID = -1;
	int level = 0;
};

struct SeasonalEvenHealPointDataConfig {
	int curruntHealPoint = 0, targetHealPoint = 0;
};

class BaseCell : public Component {
public:
	int cellId = 0;
	Area* myArea = nullptr;
	std::optional<DefalutDataConfig> defaultData;
	// The neighbours, in a fixed order; the first that fits is taken.
	std::vector<BaseCell*> nearByCell;
	// They open and close with this cell.
	std::vector<BaseCell*> groupCells;

	int CellId() const { return cellId; }
	const std::vector<BaseCell*>& NearByCell() const { return nearByCell; }
	const std::vector<BaseCell*>& GroupCells() const { return groupCells; }
	Vec3 Position() const { return Object().WorldPosition(); }

	// ---- The item ----

	BaseItem* Item() const { return item.Get(); }
	bool HasItem() const { return bool(item); }
	// Nothing stands here, and no saved item waits for its chain to come back.
	bool IsEmpty() const { return !item && !keepsUnknownItem; }
	// Saves, and keeps the area's index. A cell that gets another item is emptied first.
	void SetItem(BaseItem* newItem);
	// For items that cover several cells: neither moves the item here nor saves.
	void SetItem(BaseItem* newItem, bool canAddToSortedCell);

	// The way by which every feature puts a new item on a cell. It flies in from that place of the world, or appears.
	// False if there is no such item: the cell stays empty. It does too when the item went on to the map game.
	bool AddItem(int itemID, int level, const Json& data = {}, std::optional<Vec3> from = {}, float animationDelay = 0,
				 bool isMakeReadyItem = false);
	// The result of a merge, which appears half a second later if the others fly to putCell first.
	void UpgradeItemLevel(int level, int itemID, BaseCell* putCell);
	void RemoveAndCreteItem(int itemID, int level, bool makeReady);
	void ConvertItemToCoin(int itemID, int level);
	// A refused drop goes back.
	void ResetLastPosition();
	// The item goes, towards putCell if it merges there.
	virtual void RemoveItem(BaseCell* putCell = nullptr, float animationDelay = 0.15f);

	// ---- Fog and locks ----

	// Fogged, held by the tutorial, or in a locked area.
	bool IsBlock() const;
	void SetBlock(bool block);
	bool TmpLock() const { return tmpLock; }
	void SetTmpLock(bool lock);

	// ---- Neighbours; none if no one fits ----

	BaseCell* GetNearEmptyCell() const;
	// Those with an item.
	std::vector<BaseCell*> GetNeighborCell() const;
	// An item here that can't move and keeps the fog around it.
	virtual BaseCell* GetNearestBlockerCell() const { return nullptr; }

	// ---- Saved data ----

	// Attaches what is saved and puts the item on the cell.
	virtual void LoadData([[maybe_unused]] bool canDefaultCastleUnlock) {}
	virtual void SaveData() {}
	// Only the item part.
	virtual void DeleteData() {}

	// ---- What opens a cell ----

	// Takes over the saved fog, after the area opened.
	virtual void SetBlockCell() {}
	virtual void UnlockCell() {}
	// Lifts the fog, which may spread.
	virtual void HealCell() {}
	// With points; answers what is left of them.
	virtual int HealCell([[maybe_unused]] int healPoint, [[maybe_unused]] BaseCell* cell) { return 0; }
	virtual int HealSeasonalEventCell(int healPoint, [[maybe_unused]] Vec3 cloverPosition) { return healPoint; }
	// With something that flies here first.
	virtual void HealCell([[maybe_unused]] Vec3 from, [[maybe_unused]] const std::function<void()>& done,
						  [[maybe_unused]] bool isLast) {}
	virtual int GetHealPriority() const { return 0; }
	virtual std::optional<SeasonalEvenHealPointDataConfig> GetSeasonalHealPointData() const { return {}; }
	virtual void ShowSeasonalEventAreaHealCellInfo() {}

	// ---- Look and touch ----

	virtual void SetCellGraphics() {}
	virtual bool GetCanShowItem() const { return false; }
	// A tap on a square that is empty or blocked.
	virtual void OnCellClick();
	void ActiveSpriteRender(bool active) { isTileShown = active; }
	bool IsTileShown() const { return isTileShown; }
	// How much fog is seen over it, from 0 to 1.
	float Fog() const { return fog; }

protected:
	// The item stands here, without being saved or announced.
	BaseItem* Place(int itemID, int level, const Json& data);
	// Runs in a moment, unless the finger is down again by then: that was no tap.
	void AfterTap(std::function<void()> react);

	bool isBlock = false, tmpLock = false, isTileShown = true, keepsUnknownItem = false;
	float fog = 0;

private:
	BaseItem* CreateObject(int itemID, int level, const Json& data, std::optional<Vec3> from, float animationDelay,
						   bool isReadyItem);
	void AddToSortedCell();

	Ref<BaseItem> item;
	Tween areaTapWaitTween;
};
