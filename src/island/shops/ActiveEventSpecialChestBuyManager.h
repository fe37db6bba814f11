// An island's special chests: sold for gems, and some given for nothing now and then.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/OrderedMap.h"
#include "framework/Manager.h"
#include "framework/data/Saved.h"

class HudButton;

struct SpecialChestConfig {
	// Saved games know it by that.
	int slotId = 0;
	// Such as "Sea Chests 1".
	std::string chest;
	int gemCount = 0;
	bool isFreeToClaim = false;
	// After it was claimed for nothing.
	int resetTimeInSecond = 0;

	int itemId = -1, level = 0;
};
JSON_FIELDS(SpecialChestConfig, slotId, chest, gemCount, isFreeToClaim, resetTimeInSecond)

struct ActiveEventSpecialChestSaveData {
	// Until then it isn't free again.
	DateTime endTime;
	bool isClaim = false;
};
JSON_FIELDS(ActiveEventSpecialChestSaveData, endTime, isClaim)

class ActiveEventSpecialChestBuyManager : public Manager<ActiveEventSpecialChestBuyManager> {
public:
	// A file of content/.
	explicit ActiveEventSpecialChestBuyManager(std::string content) : content(std::move(content)) {}

	const std::vector<SpecialChestConfig>& Chests() const { return chests; }
	bool IsFree(const SpecialChestConfig& chest) const;
	// When it is free again; in the past if it is now.
	DateTime GetEndTime(const SpecialChestConfig& chest) const;
	void ClaimFreeReward(const SpecialChestConfig& chest);

	void OnCreate() override;
	void OnStart() override;

private:
	Routine ShowNews();

	const std::string content;
	std::vector<SpecialChestConfig> chests;
	Saved<OrderedMap<int, ActiveEventSpecialChestSaveData>> claims{"ActiveEventSpecialChestData"};
	HudButton* button = nullptr;
	Routine news;
};
