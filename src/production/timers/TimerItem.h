// A part of a castle that is of no use until a builder has worked on it for its time. Ready ones merge; the last of their
// chain is put into its castle.
//
//	"settings": {"timeInSeconds": 600, "castleId": 0}
//
// On islands such things are houses: they ask for energy instead of a builder.
#pragma once

#include "board/items/BaseItem.h"
#include "engine/core/Signal.h"

struct TimerItemConfig {
	// None for a part that is ready at once.
	int timeInSeconds = 0;
	int castleId = -1;
	int energy = 0;
};
JSON_FIELDS(TimerItemConfig, timeInSeconds, castleId, energy)

class ItemTimeDetailView;
class TimedJob;

class TimerItem : public BaseItem {
public:
	// Item id, level, cell. A balloon may offer the next one.
	static inline Signal<int, int, BaseCell*> onMadeReady;

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	void AddToDiscovery() override;
	void MakeReadyItem() override;

	bool IsItemReady() const { return isItemReady; }
	// Waits for a builder.
	bool IsItemReadyAndIsTimerTick() const;
	bool CanMergeItem() const override { return isItemReady && BaseItem::CanMergeItem(); }
	bool IsReadyToPutInCastle() const override { return isItemReady && !BaseItem::CanMergeItem(); }
	bool IsItemReadyToGiveAnySystem() const override { return isItemReady; }
	bool CanUseInstantWorker() const override { return !isItemReady; }
	void UseBooster(BaseItem* item) override;

	void OnItemClicked() override;
	void GiveXp() override;
	void GiveMergeCoin() override;
	void OnItemMergeDone() override;
	void SetGray(bool isGray) override;

private:
	void OnTimerButton();
	void OnTimerEnd();
	void BecomeReady();

	TimerItemConfig config;
	bool isItemReady = false, isLoading = false, isCovered = false;
	TimedJob* timer = nullptr;
	ItemTimeDetailView* timeDetailView = nullptr;
};
