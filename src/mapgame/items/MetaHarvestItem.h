// Gives the same thing a few times, after a while each time, like a well. What is ripe shows over it until a tap puts it on
// the board; then the next time begins. After the last one it deals out what is left in it, and the last thing takes its
// place: a well leaves a fresh well.
#pragma once

#include "board/items/BaseItem.h"

class HarvestTimerView;
class PendingRewards;
class TimedJob;

class MetaHarvestItem : public BaseItem {
public:
	struct Config {
		int harvetCount = 3, harvestTimeInSeconds = 60;
		// A chain: its first level.
		std::string reward;
		int minItemSize = 1, maxItemSize = 1;
		// While it grows.
		std::string growing;
		// Paid when it is ripe again, by the harvest; the last entry for all further ones.
		std::vector<int> xp, coin;
		// A reward table for the end.
		std::string removeReward;
		int removeXp = 0, removeCoin = 0;
	};

	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

private:
	void PreperReward();
	void OnItemReady();
	void Pay(int xp, int coins);
	void ShowTimerView();
	void SetCropRender();

	Config config;
	std::string itemName, picture;
	int itemId = -1;
	int currentHarvestCount = 0;
	PendingRewards* pendingReward = nullptr;
	TimedJob* regrowth = nullptr;
	HarvestTimerView* harvestTimerView = nullptr;
	SceneObject* sparkles = nullptr;
};
JSON_FIELDS(MetaHarvestItem::Config, harvetCount, harvestTimeInSeconds, reward, growing, minItemSize, maxItemSize, xp, coin, removeReward,
			removeXp, removeCoin)
