// Addresses and names that differ between releases, from content/settings.json.
#pragma once

#include "engine/store/Json.h"

struct GameSettings {
	std::string netCheckURL;
	float internetCheckingInterval = 10;
	std::string applicationId, releaseApplicationId, applicationVersion;
	// Rises with each release; remote configuration says which may still run.
	int gameVersion = 1;

	static const GameSettings& Get();
};
JSON_FIELDS(GameSettings, netCheckURL, internetCheckingInterval, applicationId, releaseApplicationId,
			applicationVersion, gameVersion)
