// A mine. Each tap costs energy and a builder's moment, and brings things to light that wait for the next tap. When all taps
// are used up it breaks down and has to be rebuilt, which takes its time; often enough rebuilt, it gets another star and
// gives more. What comes out until then is drawn when it was rebuilt, and saved.
#pragma once

#include "production/castles/PlacedBuilding.h"
#include "production/mines/StarConfig.h"

class HarvestView;
class ItemTimeDetailView;
class PendingRewards;
class StarPanel;
class TimedJob;

class MineFactory : public PlacedBuilding {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	Json GetSaveData() const override;
	void OnItemClicked() override;
	bool CanUseInstantWorker() const override { return IsBroken(); }
	void UseBooster(BaseItem* item) override;
	void UpdateLook() override;

	// It gives nothing more before it is rebuilt.
	bool NeedsRebuilding() const;
	int CurrentMineCount() const { return currentMineCount; }
	int CurrentStarNum() const { return currentStarNum; }

private:
	const char* PositionKey() const override { return "Pos"; }
	const Json& Record() const override;
	void SaveRecord(Json record) override;
	void Load(const Json& record) override;

	const StarConfig& Star() const { return config.stars[size_t(currentStarNum)]; }
	void PrepareReward();
	// Nothing of the last taps waits in it any more.
	bool IsBroken() const;

	void OnMineButtonClick();
	void Mine();
	void OnMined();
	void GiveRemainItems();

	// By the star and how often it was rebuilt.
	void SetRebuildTime();
	void OnSendButtonClick();
	void BuiltTree();

	MineConfig config;

	// Taps since it was rebuilt, and how often that was with this star.
	int currentMineCount = 0, currentBuildCount = 0, currentStarNum = 0;
	bool isMining = false;

	// For each tap.
	PendingRewards* pendingReward = nullptr;
	TimedJob* rebuilding = nullptr;
	HarvestView* harvestView = nullptr;
	ItemTimeDetailView* timeDetailView = nullptr;
	StarPanel* starPanel = nullptr;
	SceneObject* rubble = nullptr;
};
