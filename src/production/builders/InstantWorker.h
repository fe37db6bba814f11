// A golden hammer: building time that lies on the board. Dropped on a job, or called from its popup, it takes that job's
// time off its own. When it is used up it leaves its rewards beside the job.
//
//	"settings": {"timeInSeconds": 1800, "reward": "golden hammer 0"}
#pragma once

#include "board/items/BaseItem.h"
#include "engine/core/DateTime.h"

class BuilderFillbar;
class BuilderTimerView;

struct InstantWorkerConfig {
	int timeInSeconds = 1800;
	// The table of what it leaves.
	std::string reward;
};
JSON_FIELDS(InstantWorkerConfig, timeInSeconds, reward)

class InstantWorker : public BaseItem {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	void InitItem(BaseCell* cell, const Json& data) override;
	Json GetSaveData() const override;
	void OnItemClicked() override;

	int RemainTime() const { return remainTime; }
	// It works as long as it can; answers what is left to do. Then it flies there and back.
	TimeSpan UseWorker(TimeSpan work, BaseItem& building);

private:
	void GiveRemoveReward(BaseItem& building);

	InstantWorkerConfig config;
	int remainTime = 0;
	BuilderTimerView* builderTimerView = nullptr;
	BuilderFillbar* builderFillbar = nullptr;
};
