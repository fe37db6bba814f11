// A bubble with something in it, which bursts when its time is over, unless the player opens it before: for coins, for gems,
// or with a few videos. Its time begins when it first stands on open land.
//
//	"rewards": "pearl bubble", "settings": {"adCount": 2, "coin": 60, "gem": 3, "burstTimeinSecond": 7200}
#pragma once

#include "board/items/BaseItem.h"
#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"

class PendingRewards;
class TimerTicker;

struct BurstTimerBubbleConfig {
	int adCount = 0, coin = 0, gem = 0, burstTimeinSecond = 3600;
};
JSON_FIELDS(BurstTimerBubbleConfig, adCount, coin, gem, burstTimeinSecond)

class BurstTimerBubbleItem : public BaseItem {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	bool CanMergeItem() const override { return !isOpen && BaseItem::CanMergeItem(); }
	bool IsItemReadyToGiveAnySystem() const override { return !isOpen; }
	const RewardData* GetRewardData() const override { return rewardData; }
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

	const BurstTimerBubbleConfig& Config() const { return config; }
	int AdRemainCount() const { return adRemainCount; }
	DateTime EndTime() const { return endTime; }
	// It stands there and is closed: only then may anything be paid for it.
	bool CanOpen() const;
	void OpenChest();
	// The last one opens it. It doesn't burst while one runs.
	void WatchAd();

private:
	void OnAdWatched();
	void StartBurstTimer();
	Routine Count();
	void GiveReward();

	BurstTimerBubbleConfig config;
	const RewardData* rewardData = nullptr;
	bool isOpen = false;
	int adRemainCount = 0;
	DateTime endTime;
	Routine counting;
	PendingRewards* pendingReward = nullptr;
	TimerTicker* ticker = nullptr;
};
