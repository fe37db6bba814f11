// Builders that the player has bought for some days.
#pragma once

#include "engine/store/Json.h"

struct ExtraWorkerDataConfig {
	// Not set before the first purchase.
	DateTime endTime;
	int extraAddBuilderCount = 0;
};
JSON_FIELDS(ExtraWorkerDataConfig, endTime, extraAddBuilderCount)

// One way to buy them, as content/extra-builders.json lists it.
struct ExtraWorkerSlotDataConfig {
	std::string extraWorkerIapId;
	int extraWorkerDays = 0, extraAddBuilderCount = 0;
};
JSON_FIELDS(ExtraWorkerSlotDataConfig, extraWorkerIapId, extraWorkerDays, extraAddBuilderCount)
