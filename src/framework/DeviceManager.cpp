/*
 * Gives the device a lasting id, kept in a file, and takes the list of developers and the log
 * level over once remote configuration has loaded. Creation only starts that wait, so isInit may
 * turn true many frames later. Until then IsDeveloper compares the id with whatever list the
 * object began with.
 */
#include "framework/DeviceManager.h"

#include "engine/app/Engine.h"
#include "engine/core/Log.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameSettings.h"

#include <fstream>
#include <random>

void DeviceManager::OnCreate() {
	Manager::OnCreate();
	WaitForRemoteConfig();
}

Routine DeviceManager::WaitForRemoteConfig() {
	while (!FirebaseRemoteConfig::Instance() || !FirebaseRemoteConfig::Instance()->IsLoaded())
		co_await NextFrame();
	developerDeviceIds = FirebaseRemoteConfig::GetRemoteData("DeveloperDeviceIds", developerDeviceIds);
	logOnlyErrors = !isLogEnable;
	isInit = true;
}

// In a file beside the store, because logging out empties the store.
std::string DeviceManager::GetDeviceID() {
	static std::filesystem::path file;
	static std::string id;
	const std::filesystem::path current = Engine::DataFolder() / "device-id";
	// The id is remembered together with its path, so another data folder means a new read and not
	// the id of the folder before.
	if (file == current)
		return id;
	file = current;
	id.clear();
	std::ifstream saved(file);
	saved >> id;
	// Four numbers of eight hex digits make 32 characters. A missing, empty or cut-off file gives
	// another length and leads to a new id.
	if (id.size() == 32)
		return id;
	std::random_device random;
	id = fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
	std::ofstream newFile(file);
	newFile << id << std::endl;
	// The account of a player who never signed in belongs to whoever knows it.
	std::error_code ignored;
	std::filesystem::permissions(file, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write, ignored);
	// After a failed write the new id still holds for this run, but the next start finds no full
	// id and makes another.
	if (!newFile)
		LogError("The device's identity can't be saved in {}", file.string());
	return id;
}

bool DeviceManager::IsPackageIdSame() {
	return GameSettings::Get().applicationId == GameSettings::Get().releaseApplicationId;
}

bool DeviceManager::IsDeveloper() const {
	return std::ranges::find(developerDeviceIds, GetDeviceID()) != developerDeviceIds.end();
}
