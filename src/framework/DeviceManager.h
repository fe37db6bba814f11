// What the game knows of the device: its lasting identity, whether this is the released application (only that one
// reports to analytics), whether it belongs to a developer, and how much is logged.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"

class DeviceManager : public Manager<DeviceManager> {
public:
	// Let every log line through, not only errors.
	bool isLogEnable = false;
	bool isInit = false;
	std::vector<std::string> developerDeviceIds;

	void OnCreate() override;

	// The player's identity for the back end, analytics and crash reports. Survives a new game.
	static std::string GetDeviceID();
	static bool IsPackageIdSame();
	bool IsDeveloper() const;
	bool IsInit() const { return isInit; }

private:
	Routine WaitForRemoteConfig();
};
