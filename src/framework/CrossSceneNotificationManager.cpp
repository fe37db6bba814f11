/*
 * Stores one moment per scene and kind in the preferences, under the scene's name plus a fixed
 * suffix, and answers whether that moment has passed. Saving takes the name from the open scene
 * while asking takes it from the caller, so both must spell a scene the same way.
 */
#include "framework/CrossSceneNotificationManager.h"

#include "engine/store/Json.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/SpinActiveTimeData.h"
#include "framework/TimeManager.h"

// Part of the saved keys: with a changed suffix, times that are already stored are no longer
// found.
static constexpr const char *energyFull = "_EnergyFull", *chestAvailable = "_ChestAvailable", *spinAvailable = "_SpinAvailable";

static void Save(const char* what, DateTime time) {
	PlayerPrefbsHelper::SetString(SceneManager::CurrentScene() + what, ToText(time));
}

static bool HasPassed(const std::string& key) {
	const auto time = FromText<DateTime>(PlayerPrefbsHelper::GetString(key));
	return time.IsSet() && time < TimeManager::Now();
}

void CrossSceneNotificationManager::SaveEnergyFullTime(DateTime time) { Save(energyFull, time); }
void CrossSceneNotificationManager::SaveChestTime(DateTime time) { Save(chestAvailable, time); }
void CrossSceneNotificationManager::SaveSpinTime(DateTime time) { Save(spinAvailable, time); }

bool CrossSceneNotificationManager::IsEnergyFull(const std::string& sceneName) { return HasPassed(sceneName + energyFull); }
bool CrossSceneNotificationManager::IsChestAvailable(const std::string& sceneName) {
	return HasPassed(sceneName + chestAvailable);
}
bool CrossSceneNotificationManager::IsSpinAvailable(const std::string& sceneName) {
	// A passed start is not enough: the present must also lie in at least one of the windows, so
	// with no windows there is no spin.
	const auto& windows = SpinActiveTimeData::All();
	return HasPassed(sceneName + spinAvailable) && std::any_of(windows.begin(), windows.end(), [](const SpinActiveTimeData& window) {
		return window.IsTimeInSlot(TimeManager::Now());
	});
}
