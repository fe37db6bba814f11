// Something that holds rewards: chests, sacks, recipes, map bubbles. Opened, it puts them on the cells around it, the last
// one in its own place. What finds no free cell waits in it, shown above it and saved with it, until the next tap.
#pragma once

#include "board/items/BaseItem.h"
#include "board/items/OpenChestPopup.h"
#include "board/items/RewardConfig.h"

class PendingRewards;

class PendingRewardItem : public BaseItem {
public:
	// How the kinds differ.
	enum Kind { Chest, AdChest, CropBag, MapBubble, Recipe };

	explicit PendingRewardItem(Kind kind) : kind(kind) {}

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;

	// What was opened is neither merged nor given away: the rewards in it would be lost.
	bool CanMergeItem() const override { return !isOpen && BaseItem::CanMergeItem(); }
	bool IsItemReadyToGiveAnySystem() const override { return !isOpen; }
	const RewardData* GetRewardData() const override { return rewardData; }
	void OnItemClicked() override;

	bool IsOpen() const { return isOpen; }
	const std::vector<RewardConfig>& PendingReward() const;
	void OpenChest();
	void Open();
	// Places what waits in it.
	void GiveReward();

private:
	bool CanOpen() const;
	bool CouldBeMerged() const;
	bool AsksFirst() const { return kind != MapBubble && kind != Recipe; }
	const Kind kind;
	const RewardData* rewardData = nullptr;
	ChestPrice price;
	bool isOpen = false;
	PendingRewards* pendingReward = nullptr;
};
