/*
 * Copies the picture's index from remote configuration into the preferences; without a readable
 * record it stores 0.
 */
#include "framework/GamePlaySettingManager.h"

#include "framework/FirebaseRemoteConfig.h"

struct DPConfig {
	int currentIndex = 0;
};
JSON_FIELDS(DPConfig, currentIndex)

void GamePlaySettingManager::UpdateLoadingPicture() {
	PlayerPrefbsHelper::SetInt("LastDpIndex", FirebaseRemoteConfig::GetRemoteData("DPIndex", DPConfig()).currentIndex);
}
