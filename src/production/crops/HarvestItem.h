// A crop. It is ripe a few times: it glows and hops until a tap puts the harvest on the board, and then it grows again. After the last one it has withered. Energy and a builder clear it away, and what was left in the soil is dealt
// out: the last thing takes its place.
#pragma once

#include "board/items/BaseItem.h"
#include "board/items/PendingRewards.h"
#include "production/TimedJob.h"

class HarvestFillbar;
class HarvestTimerView;
class HarvestView;
class ItemAnimation;
class TutorialInfoPopup;

// One harvest, or, as the last one of a crop, the clearing.
struct HarvestItemConfig {
	int xp = 0, coin = 0;
	// Until this harvest is ripe, or until the crop is cleared.
	int harvestTimeInSecond = 0;
	// A reward table; that of the clearing must give something.
	std::string rewardData;
};
JSON_FIELDS(HarvestItemConfig, xp, coin, harvestTimeInSecond, rewardData)

// As the crop's level in content/chains.json tells it. Its picture there is the ripe one.
struct CropConfig {
	int removeEnergy = 0;
	std::string growing, dead;
	std::vector<HarvestItemConfig> harvestConfig;
};
JSON_FIELDS(CropConfig, removeEnergy, growing, dead, harvestConfig)

class HarvestItem : public BaseItem {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	// A withered one is of no use to anybody.
	bool CanMergeItem() const override { return !isDeadCrop && BaseItem::CanMergeItem(); }
	bool IsItemReadyToGiveAnySystem() const override { return !isDeadCrop; }
	bool IsRipe() const { return isReady && !isDeadCrop; }
	bool IsWithered() const { return isDeadCrop; }
	void OnItemClicked() override;
	void SetGray(bool isGray) override;

private:
	int LastEntry() const { return int(config.harvestConfig.size()) - 1; }
	bool IsRemoveRewardPending() const { return currentHarvestCount >= LastEntry(); }
	bool IsOpen() const;

	void PrepareReward();
	void OnItemReady();
	// Until the harvest that comes next.
	void SetRegrowthTime();
	// False while something waits.
	bool GivePendingReward();
	void ShowTutorialInfo();
	void ShowTimerView();
	void ShowRemoveView();
	void OnRemoveButton();
	void StartRemoval();
	void OnRemovetimerOver();

	void SetCropRender();

	CropConfig config;
	std::string itemName, ripePicture;
	// Where its popups stand, in cells.
	float top = 1;

	// Ripe, withered, and cleared but for what it left.
	bool isReady = false, isDeadCrop = false, canRemoveAfter = false;
	// The entry to draw next.
	int currentHarvestCount = 0;
	PendingRewards* pendingReward = nullptr;
	TimedJob *regrowth = nullptr, *removal = nullptr;

	HarvestTimerView* harvestTimerView = nullptr;
	HarvestView* removeView = nullptr;
	HarvestFillbar* harvestFillbar = nullptr;
	TutorialInfoPopup* tutorialInfoPopup = nullptr;
	// While it is ripe.
	SceneObject* glow = nullptr;
	ItemAnimation* hops = nullptr;
};
