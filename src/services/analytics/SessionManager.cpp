/*
 * A routine waits for the managers it reports through, reads the length that the previous run left
 * in the player prefs, then overwrites it at intervals for the next run to read.
 */
#include "services/analytics/SessionManager.h"

#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/remoteconfig/FirebaseManager.h"

#include <climits>

static const std::string countKey = "sessionCount", lengthKey = "lastSessionTime";

Routine SessionManager::Track() {
	while (!AnalyticsEventManager::Instance() || !FirebaseManager::Instance())
		co_await NextFrame();
	const DateTime startTime = TimeManager::Now();
	// Missing on the first run, which is therefore neither counted nor reported.
	if (PlayerPrefbsHelper::HasKey(lengthKey)) {
		const int count = std::clamp(PlayerPrefbsHelper::GetInt(countKey), 0, INT_MAX - 1) + 1;
		PlayerPrefbsHelper::SetInt(countKey, count);
		LogEvent_SessionInfo(count, PlayerPrefbsHelper::GetInt(lengthKey));
	}
	for (;;) {
		PlayerPrefbsHelper::SetInt(lengthKey, int((TimeManager::Now() - startTime).TotalMinutes()));
		co_await Seconds(float(sessionTimeSecond));
	}
}

// From ten minutes on the length is rounded up: 11 becomes (11 + 4) / 5 * 5 = 15, while 10 stays
// 10.
void SessionManager::LogEvent_SessionInfo(int sessionCount, int minutes) {
	// Long runs are told in steps of five minutes.
	const std::string length = std::to_string(minutes < 10 ? minutes : (int64_t(minutes) + 4) / 5 * 5);
	AnalyticsEventManager::LogEvent("SessionInfo", {{fmt::format("SessionCount_{}", sessionCount), length}},
									fmt::format("{}:{}", sessionCount, length));
}
