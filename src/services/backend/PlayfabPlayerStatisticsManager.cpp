#include "services/backend/PlayfabPlayerStatisticsManager.h"

#include "engine/core/Log.h"
#include "framework/GameSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/SavedRecord.h"
#include "services/backend/AccountService.h"
#include "services/backend/PlayfabManager.h"

static const char* const PlayerStatisticsData = "PlayerStatisticsData";

void PlayfabPlayerStatisticsManager::OnStart() {
	using Name = PlayerStatisticsNameConstant;
	auto& counters = playerStatisticsDataConfig.data;
	playerStatisticsDataConfig = ReadRecord<PlayerStatisticsDataConfig>(PlayerStatisticsData);
	for (const char* name : {Name::EnergyShopAdCount, Name::EnergyShopCoinCount, Name::BuildCompleteGem})
		counters.try_emplace(name, 0);
	counters[Name::BuildVersion] = GameSettings::Get().gameVersion;
	UpdatePlayerState();
}

void PlayfabPlayerStatisticsManager::AddPlayerState(const std::string& name, int value) {
	if (!Instance())
		return;
	auto& counters = Instance()->playerStatisticsDataConfig.data;
	if (const auto [counter, isNew] = counters.try_emplace(name, value); !isNew)
		++counter->second;
	Instance()->UpdatePlayerState();
}

void PlayfabPlayerStatisticsManager::UpdatePlayerState() {
	const PlayfabManager* account = PlayfabManager::Instance();
	if (!account || !account->IsLoggedIn() || !account->playfabDataSaveRemoteConfig.isUsePlayerStatistic)
		return;
	AccountService::UpdateStatistics(PlayfabManager::playfabId, playerStatisticsDataConfig.data,
									 [sent = playerStatisticsDataConfig](const AccountAnswer& answer) {
										 if (answer.IsGood())
											 PlayerPrefbsHelper::SetString(PlayerStatisticsData, ToText(sent));
										 else
											 Log("UpdatePlayerStatistics Failed {}", answer.Report());
									 });
}
