// Which remote content each scene and each season needs.
#pragma once

#include "engine/store/Json.h"

#include <map>

struct RemoteData {
	std::vector<std::string> remoteAssetKeys;
	// Needed only from a certain player level on.
	std::vector<std::string> afterDownloadKey;

	std::vector<std::string> GetRemoteAssetKey() const;
};
JSON_FIELDS(RemoteData, remoteAssetKeys, afterDownloadKey)

struct RemoteDataMapping {
	std::map<std::string, RemoteData> remoteDataMapping;
	std::map<std::string, RemoteData> seasonalEventMapping;

	// A scene that is not listed needs what "GamePlay" needs.
	const RemoteData& GetRemoteData(const std::string& sceneName) const;
};
JSON_FIELDS(RemoteDataMapping, remoteDataMapping, seasonalEventMapping)
