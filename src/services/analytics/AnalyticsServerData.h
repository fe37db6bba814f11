// What analytics remembers of the player. The rules for ads read it too.
#pragma once

#include "engine/store/Json.h"

struct AnalyticsServerData {
	// Midnight of the first day.
	DateTime firstTimeGameOpenTime;
	DateTime levelFinishDateTime;
	int iAP_PurchaseRepeat_Count = 0;
	int ad_Watched_Count = 0;
	std::string appVersion;
};
JSON_FIELDS(AnalyticsServerData, firstTimeGameOpenTime, levelFinishDateTime, iAP_PurchaseRepeat_Count, ad_Watched_Count,
			appVersion)
