// Lets the player see from any board that something waits on another: energy that is full again, a free chest, a free
// spin. The board that owns the thing saves when it will be ready; anyone can ask for any scene.
#pragma once

#include "engine/core/DateTime.h"

#include <string>

struct CrossSceneNotificationManager {
	// Of the scene that is open.
	static void SaveEnergyFullTime(DateTime time);
	static void SaveChestTime(DateTime time);
	// When the next free spin begins.
	static void SaveSpinTime(DateTime time);

	// False for what was never saved.
	static bool IsEnergyFull(const std::string& sceneName);
	static bool IsChestAvailable(const std::string& sceneName);
	static bool IsSpinAvailable(const std::string& sceneName);
};
