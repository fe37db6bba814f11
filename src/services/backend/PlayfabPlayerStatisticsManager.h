// Counts a few things that the player does and sends the counters to the account. Remote configuration switches the sending
// on; what could not be sent goes with the next change.
//
//	PlayfabPlayerStatisticsManager::AddPlayerState(PlayerStatisticsNameConstant::BuildCompleteGem);
#pragma once

#include "engine/store/Json.h"
#include "framework/Manager.h"

struct PlayerStatisticsNameConstant {
	static constexpr const char* BuildVersion = "BuildVersion";
	static constexpr const char* EnergyShopAdCount = "EnergyShopAdCount";
	static constexpr const char* EnergyShopCoinCount = "EnergyShopCoinCount";
	static constexpr const char* BuildCompleteGem = "BuildCompleteGem";
	static constexpr const char* IapPurchesCount = "IapPurchesCount";
};

struct PlayerStatisticsDataConfig {
	std::map<std::string, int> data;
};
JSON_FIELDS(PlayerStatisticsDataConfig, data)

class PlayfabPlayerStatisticsManager : public Manager<PlayfabPlayerStatisticsManager> {
public:
	void OnStart() override;

	static void AddPlayerState(const std::string& name, int value = 1);

private:
	void UpdatePlayerState();

	PlayerStatisticsDataConfig playerStatisticsDataConfig;
};
