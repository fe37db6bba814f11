// One square of a board: it holds at most one item, keeps what is saved of it, and may lie under fog. Cells stand as direct
// children of their area, one unit apart, and so do the items on them.
//
// The kinds of cells differ in what opens them. A kind answers a few questions, and the map of its board names it:
//
//	class HealingCell : public BaseCell {
//		void SetUp(const Json& settings) override { points = Member<int>(settings, "points"); }
//		void Prepare(CellConfig& saved, bool isNew) const override { if (isNew) saved.healCount = points; }
//		bool IsShut(const CellConfig& saved) const override { return saved.healCount > 0; }
//	};
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "framework/data/CellConfig.h"

#include <functional>
#include <memory>
#include <optional>

class Area;
class BaseItem;

// The item that a cell holds before anything of it was saved.
struct DefalutDataConfig {
	int itemID = -1;
	int level = 0;
};

class BaseCell : public Component {
public:
	int cellId = 0;
	Area* myArea = nullptr;
	std::optional<DefalutDataConfig> defaultData;
	// Starts fogged.
	bool canBlockCell = false;
	// Shows its item, gray, while the tutorial holds the cell.
	bool canShowItem = false;
	// The default item is made ready.
	bool makeItemReady = false;
	// The neighbours, in a fixed order; the first that fits is taken.
	std::vector<BaseCell*> nearByCell;
	// They open and close with this cell.
	std::vector<BaseCell*> groupCells;

	int CellId() const { return cellId; }
	const std::vector<BaseCell*>& NearByCell() const { return nearByCell; }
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
	// One with an item that can't move and keeps the fog around it.
	BaseCell* GetNearestBlockerCell() const;

	// ---- Saved data ----

	// Attaches what is saved and puts the item on the cell.
	void LoadData();
	virtual void SaveData();
	// What leads to a friend who lives here already becomes something of use.
	void KeepUseful();
	// For whoever covers the cell: what was saved here comes in a bubble.
	void ParkStoredItem();
	// Takes over the saved fog, after the area opened.
	void SetBlockCell();
	// What kept it shut in the saved record is gone: lifts the fog, here and over the group.
	void UnlockCell();

	// ---- Look and touch ----

	void SetCellGraphics();
	// Its item was tapped: tells the board.
	void AnnounceItemClick();
	// A tap on a square that is empty or blocked.
	virtual void OnCellClick();
	// How much fog is seen over it, from 0 to 1.
	float Fog() const { return fog; }

	// ---- What makes a kind of cell ----

	// Called when the board is built, with what its map says of this cell.
	virtual void SetUp([[maybe_unused]] const Json& settings) {}

protected:
	// The section of the board's record that keeps such cells.
	virtual const char* Section() const { return "cellData"; }
	// Fills a new record, or makes one that was saved fit a map that has changed since.
	virtual void Prepare(CellConfig& saved, bool isNew) const;
	virtual bool IsShut(const CellConfig& saved) const { return saved.isCellLock; }
	// Items with other ids cover several cells, and place themselves.
	virtual bool CanLoad(int itemId) const;
	// Seconds until its fog begins to lift.
	virtual float FogDelay() const { return 0; }

	// Runs in a moment, unless the finger is down again by then: that was no tap.
	void AfterTap(std::function<void()> react);

	// The very object that the board's record holds. None before it is loaded.
	std::shared_ptr<CellConfig> config;

private:
	// The item stands here, without being saved or announced.
	BaseItem* Place(int itemID, int level, const Json& data);
	void LoadItem(bool isNew);
	void LiftFog();
	BaseItem* CreateObject(int itemID, int level, const Json& data, std::optional<Vec3> from, float animationDelay,
						   bool isReadyItem);
	void AddToSortedCell();

	Ref<BaseItem> item;
	bool isBlock = false, tmpLock = false, keepsUnknownItem = false;
	float fog = 0;
	Tween lifting, areaTapWaitTween;
};
