// What gives things on an island: a palm that can be shaken for ever, a hamper that a few taps empty, a piñata that bursts by
// itself. Content tells which it is:
//
//	"rewards": "coconut palm", "settings": {"energy": 3, "seconds": 20}     UnlimitedChopSourceItem
//	"rewards": "picnic hamper", "settings": {"taps": 3}                     FreeTapRewardItem
//	"rewards": "pinata", "settings": {"givesByItself": true}                EventBonusDroperItem
//
// What finds no room waits over it, and what was ready while the player was away.
#pragma once

#include "board/items/BaseItem.h"
#include "engine/core/Tween.h"

class HarvestView;
class PendingRewards;
class TimedJob;

struct GivingItemConfig {
	// What it costs to work on it, and how long that takes. Without a price, a tap is enough.
	int energy = 0, seconds = 0;
	// It shrinks with each, and the last thing that it gives takes its place.
	int taps = 0;
	// Once, a moment after it was made.
	bool givesByItself = false;
};
JSON_FIELDS(GivingItemConfig, energy, seconds, taps, givesByItself)

class GivingItem : public BaseItem {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	// A merge would take with it what waits.
	bool CanMergeItem() const override;
	bool CanCallHold() const override { return config.energy == 0; }
	const RewardData* GetRewardData() const override { return rewardData; }
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

private:
	bool IsLastTap() const { return config.taps > 0 && tapsLeft <= 0; }
	void OnHarvestButton();
	void OnWorkDone();
	void Prepare();
	void GiveReward();
	void ShowSize();

	GivingItemConfig config;
	const RewardData* rewardData = nullptr;
	std::string itemName;
	int tapsLeft = 0;
	bool isLoading = false;
	Tween collecting;
	PendingRewards* pendingReward = nullptr;
	TimedJob* work = nullptr;
	HarvestView* harvestView = nullptr;
};
