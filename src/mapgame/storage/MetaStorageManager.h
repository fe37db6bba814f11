// What lives on the map and has no room there waits in the storage: dropped on it, or sent there, and drawn out of it again.
// Each animal is in one of the two places, also when the game ends in between: both are saved together. More room costs gems.
#pragma once

#include "engine/core/Signal.h"
#include "engine/store/Json.h"
#include "engine/store/OrderedMap.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class BaseItem;
class MetaStorageButton;
class MetaStorageItemOutMovment;
class MetaStorageView;

struct MetaStorageDataConfig {
	// Item id -> level -> how many.
	OrderedMap<int, OrderedMap<int, int>> items;
	int sloatCount = 8;
};
JSON_FIELDS(MetaStorageDataConfig, items, sloatCount)

class MetaStorageManager : public Manager<MetaStorageManager> {
public:
	// Item id, level: has come in from the board; has gone back to it.
	Signal<int, int> onStorageAddItemSuccessCellToUI, onStorageAddItemSuccessUIToCell;
	// Something is different: what is in it, or how much room it has.
	Signal<> onChange;

	static constexpr int slotPlusCount = 4;

	int TotalSlotCount() const { return data->sloatCount; }
	const auto& AllItems() const { return data->items; }
	int GetItemCount(int itemId, int level) const;
	int GetSpecificItemCount(int itemId) const;
	int GetAllItemsCount() const;
	int GetRemainSlotCount() const { return TotalSlotCount() - GetAllItemsCount(); }
	bool IsStorageFull() const { return GetRemainSlotCount() <= 0; }
	static bool IsvalidItemToPutInStorage(int itemId);
	// The player has been shown what it is for.
	static bool IsEnableStorage();

	// False, and the player is told, if it is full.
	bool AddItem(int itemId, int level);
	// The same for one on the board, which leaves its cell.
	bool AddFromBoard(BaseItem& item);
	void RemoveItem(int itemId, int level);
	// Draws one out with the finger that is on the screen.
	void TakeOut(int itemId, int level);

	// Of the next places.
	int GetSlotPlusGemPrice() const;
	void AddSlot();

	MetaStorageButton& Button() const { return *button; }
	MetaStorageView* View() const;
	bool IsStorageViewActive() const;

	void OnCreate() override;
	void OnStart() override;

private:
	bool IsOver(Vec2 point) const;
	void ShowDrag(Vec2 point);
	void EndDrag();
	bool TakeDrop(BaseItem& item, Vec2 point);

	Saved<MetaStorageDataConfig> data{"storageData"};
	MetaStorageButton* button = nullptr;
	MetaStorageItemOutMovment* way = nullptr;
	// The picture of what is held over the storage, above all windows; on the board it is hidden as long.
	SceneObject* held = nullptr;
	Ref<BaseItem> hidden;
};
