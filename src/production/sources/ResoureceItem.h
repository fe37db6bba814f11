// A source of new items, worked down step by step. Each step costs energy and a builder's moment; what it gives comes
// out at once, and the question for the next step opens again; without room, it waits over the source until the next tap.
// The last step is the removal, which takes its time: its last reward takes the place of the source. All rewards
// are drawn when the source is made and saved with it, so that no restart changes them.
//
// The same class makes the blockers of the map, such as brambles: they can't be moved, and clearing them lifts the fog
// around.
#pragma once

#include "board/items/BaseItem.h"
#include "production/sources/SourceItemConfig.h"

class HarvestFillbar;
class HarvestView;
class PendingRewards;
class TimedJob;

class ResoureceItem : public BaseItem {
public:
	// Belongs to the map.
	bool isStatic = false;

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	bool CanMoveItem() const override { return !isStatic; }
	// A merge would take with it what waits.
	bool CanMergeItem() const override { return !isStatic && !isWorkInProgress && !IsCutTreeDone() && BaseItem::CanMergeItem(); }
	bool CanCallHold() const override { return false; }
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

private:
	int StepCount() const { return int(config.harvestConfigs.size()); }
	// The step to do next.
	int CurrrentRewardIndex() const { return StepCount() - currentCount; }
	const SourceItemConfig& Step() const { return config.harvestConfigs[size_t(CurrrentRewardIndex())]; }
	// The removal runs, or the rewards of a step wait.
	bool IsCutTreeDone() const;
	bool CanRemoveAfter() const;

	void PrepareReward();
	void AskForStep();
	void OnHarvestButton();
	void StartStep();
	void CutTree();
	bool Pay();
	void OnRemoveTimeOver();
	// The step is over: what it gives waits.
	void ShowReward(int step);
	void GiveReward();
	void CollectAndGoOn();
	void UpdateFillbar();

	SourceConfig config;
	std::string itemName;

	// From the number of steps down to 1, which is the removal.
	int currentCount = 0;
	bool isWorkInProgress = false;

	Tween collecting;
	PendingRewards* pendingReward = nullptr;
	// The removal.
	TimedJob* removal = nullptr;
	HarvestView* harvestView = nullptr;
	HarvestFillbar* harvestFillbar = nullptr;
};
