#include "services/backend/PlayfabManager.h"

#include "engine/core/Log.h"
#include "engine/store/StoredSettings.h"
#include "framework/DeviceManager.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/ProgressDamage.h"
#include "framework/views/InGameLoadingView.h"
#include "framework/views/LoadingView.h"
#include "services/backend/AccountService.h"
#include "services/backend/PlayerServerData.h"

// Past the cache of the player's data: it must not be taken back with it.
static const std::string ServerDataVersion = "ServerDataVersion";

PlayfabManager::PlayfabManager() = default;
PlayfabManager::~PlayfabManager() = default;

void PlayfabManager::OnCreate() {
	Manager::OnCreate();
	playfabDataSaveRemoteConfig =
			FirebaseRemoteConfig::GetRemoteData("PlayfabSaveDataConfig", playfabDataSaveRemoteConfig);
	playerServerData = std::make_unique<PlayerServerData>(*this);
	if (IsLoggedIn())
		StartSaving();
	else
		LogInWithDeviceId();
}

Routine PlayfabManager::LogInWithDeviceId() {
	while (!DataManager::Instance() || !MetaDataManager::Instance())
		co_await NextFrame();
	const PlayfabDataSaveRemoteConfig& config = playfabDataSaveRemoteConfig;
	// Who lost progress may have a copy there.
	const bool isWorthIt = DataManager::Level().Value() >= config.deviceIdUnlockLevel || ProgressDamage::IsThere();
	if (!config.isDeviceIdLoginActive || !isWorthIt ||
		!FirebaseRemoteConfig::IsFeatureEnable("LoginEnable"))
		co_return;
	AccountService::LogIn(DeviceManager::GetDeviceID(), WhileAlive(this, [this](const Account* account) {
							  if (account)
								  OnLoginDone(*account);
							  else
								  LogError("The account can't be reached; the game goes on without it");
						  }));
}

void PlayfabManager::OnLoginDone(const Account& account) {
	playfabId = account.playerId;
	playerTitleData = account.rows;
	serverDataVersion = float(account.dataVersion);
	if (GlobalUIManager::Instance())
		if (auto* loading = GlobalUIManager::Instance()->GetView<LoadingView>())
			loading->SetUserId(playfabId);
	StartSaving();
}

void PlayfabManager::UpdatePlayerNameInPlayfab(const std::string& name) {
	if (!IsLoggedIn())
		return;
	// Never within a letter.
	size_t end = 0;
	for (int letters = 0; end < name.size(); ++end)
		if ((name[end] & 0xc0) != 0x80 && ++letters > 15)
			break;
	AccountService::SetDisplayName(playfabId, name.substr(0, end), [](const Account* account) {
		if (account)
			Log("The player's display name is now: {}", account->displayName);
		else
			LogError("The player's display name could not be changed");
	});
}

void PlayfabManager::StartSaving() {
	const float difference = std::abs(StoredSettings::Main().GetFloat(ServerDataVersion) - serverDataVersion);
	dataSyncNeed = (ProgressDamage::IsThere() && !playerTitleData.empty()) ||
				   (playfabDataSaveRemoteConfig.isCheckDataVariationInDeviceId &&
					difference >= float(playfabDataSaveRemoteConfig.ignoreDataVariation));
	if (dataSyncNeed)
		return Log("The account and this device hold different progress");
	SaveInRepeat();
}

Routine PlayfabManager::SaveInRepeat() {
	if (playfabDataSaveRemoteConfig.saveAllAtStart) {
		while (!DataManager::Instance() || !MetaDataManager::Instance())
			co_await NextFrame();
		co_await Seconds(1);
		ForceSaveLocalDataToServer();
	}
	while (true) {
		co_await Seconds(float(std::max(playfabDataSaveRemoteConfig.reapetSaveTimeInSeconds, 1)));
		ForceSaveLocalDataToServer();
	}
}

std::string PlayfabManager::GetRawData(const std::string& key) const {
	const auto row = playerTitleData.find(key);
	return row == playerTitleData.end() ? "" : row->second;
}

void PlayfabManager::SaveData(const std::string& key, const std::string& text) {
	playerServerData->SaveData(key, text);
}

void PlayfabManager::AddToSaveQueue(const std::string& key, const std::string& text) {
	auto& queue = serverSaveQueueConfigs;
	for (ServerSaveQueueConfig& batch : queue)
		if (batch.IsContainKey(key))
			batch.UpdateValue(key, text);
	if (queue.empty() || !queue.back().CanAddInQueue())
		queue.emplace_back();
	queue.back().UpdateValue(key, text);
}

void PlayfabManager::ForceSaveLocalDataToServer() {
	dataSyncNeed = false;
	ProgressDamage::Set(false);
	playerServerData->PackLocalSaveData();
	StartUpdatingPlayerData();
}

void PlayfabManager::StartUpdatingPlayerData() {
	if (!sender.IsRunning())
		sender = SendBatches();
}

Routine PlayfabManager::SendBatches() {
	while (!serverSaveQueueConfigs.empty() && IsLoggedIn()) {
		co_await Seconds(0.2f);
		// The game was wiped or replaced: what the device holds now is no progress.
		if (PlayerPrefbsHelper::IsSealed())
			co_return;
		ServerSaveQueueConfig batch = std::move(serverSaveQueueConfigs.front());
		serverSaveQueueConfigs.erase(serverSaveQueueConfigs.begin());
		batch.UpdateValue("Currency", ToText(DataManager::Instance()->GetCurrencyData()));

		const auto answered = std::make_shared<bool>(false);
		AccountService::UpdateRows(playfabId, batch.data, WhileAlive(this, [=, this](const Account* account) {
									   OnBatchSent(batch, account);
									   *answered = true;
								   }));
		while (!*answered)
			co_await NextFrame();
	}
}

void PlayfabManager::OnBatchSent(const ServerSaveQueueConfig& batch, const Account* account) {
	if (!account) {
		LogError("{} rows could not be saved in the account", batch.data.size());
		if (failedCount-- > 0)
			ForceSaveLocalDataToServer();
		return;
	}
	serverDataVersion = float(account->dataVersion);
	StoredSettings::Main().SetFloat(ServerDataVersion, serverDataVersion);
	for (const auto& [key, text] : batch.data) {
		playerTitleData[key] = text;
		const auto waits = [&key = key](const ServerSaveQueueConfig& other) { return other.IsContainKey(key); };
		if (std::ranges::none_of(serverSaveQueueConfigs, waits))
			playerServerData->saveData.erase(key);
	}
}

void PlayfabManager::SaveCloudDataToLocal() {
	if (!playerServerData->SaveServerDataToLocal())
		return;
	BaseView::ResetViews();
	if (GlobalUIManager::Instance())
		if (auto* loading = GlobalUIManager::Instance()->GetView<InGameLoadingView>())
			loading->Show("Syncing server data to local");
	StoredSettings::Main().SetFloat(ServerDataVersion, serverDataVersion);
	ProgressDamage::Set(false);
	PlayerPrefbsHelper::DeleteAllKey();
	PlayerPrefbsHelper::Seal();
	SceneManager::Instance()->RestartGame();
}
