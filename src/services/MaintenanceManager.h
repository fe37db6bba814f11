// Holds the start of the game during maintenance, and when this version may no longer run. It decides once in each run.
#pragma once

#include "engine/store/Json.h"
#include "framework/Manager.h"

struct MaintenanceBreakConfig {
	std::string message;
	// Both ends belong to it.
	DateTime startDate, endDate;
};
JSON_FIELDS(MaintenanceBreakConfig, message, startDate, endDate)

struct ForceUpdateConfig {
	// Where the newest version is found.
	std::string androidURL;
	// Those that may run.
	std::vector<int> androidVersion;
	std::string title, message, buttonText;
};
JSON_FIELDS(ForceUpdateConfig, androidURL, androidVersion, title, message, buttonText)

class MaintenanceManager : public Manager<MaintenanceManager> {
public:
	static int GameVersion();

	void OnCreate() override;
};
