/*
 * Turns the mapping into the keys to download, by scene and by player level.
 */
#include "services/assets/RemoteDataMapping.h"

#include "services/assets/AddressableManager.h"

std::vector<std::string> RemoteData::GetRemoteAssetKey() const {
	std::vector<std::string> keys = remoteAssetKeys;
	if (AddressableManager::Instance()->IsDownloadAfterKey())
		keys.insert(keys.end(), afterDownloadKey.begin(), afterDownloadKey.end());
	return keys;
}

const RemoteData& RemoteDataMapping::GetRemoteData(const std::string& sceneName) const {
	// Static, since the caller gets a reference that must outlive this call.
	static const RemoteData none;
	// The scene's own entry is tried first.
	for (const std::string& name : {sceneName, std::string("GamePlay")})
		if (const auto found = remoteDataMapping.find(name); found != remoteDataMapping.end())
			return found->second;
	return none;
}
