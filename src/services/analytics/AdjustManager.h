// Tells the attribution service what became of the players that an advertisement brought: levels, tutorial steps, ads and
// purchases. It knows each milestone by a token, see content/attribution.json; one without a token isn't told.
#pragma once

#include "framework/Manager.h"

#include <string>

class AdjustManager : public Manager<AdjustManager> {
public:
	void OnCreate() override;
	void OnStart() override;
	void OnPause(bool paused) override;

	static void TrackEvent(const std::string& token);
	static void TrackRewardedAdWatchEvent(int watchedCount);
	static void TrackAdRevenue(double revenue, const std::string& network, const std::string& unitId);
	static void Adjust_IAP_Event(const std::string& productId);
	// When a purchase succeeds, and once more when it is reported, for matching between servers.
	static void TrackIapTotalEvent(double price, const std::string& currency, const std::string& transactionId);
	static void TrackIapTotalEventS2s(double price, const std::string& currency, const std::string& transactionId);

private:
	static void AdJust_Level_Event(int level);
	static void AdJust_Tutorial_Start_Event(int tutorialId, int step);
	static void AdJust_Tutorial_End_Event(int tutorialId, int step);
};
