// The player's account at the back end: logs the device in, keeps a copy of the account's rows, and sends changed rows
// in small batches, one after the other. The game plays on without it when it can't be reached.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "services/backend/ServerSaveQueueConfig.h"

#include <map>
#include <memory>

class PlayerServerData;
struct Account;

struct PlayfabDataSaveRemoteConfig {
	int reapetSaveTimeInSeconds = 3;
	int ignoreDataVariation = 2;
	bool saveAllAtStart = true;
	bool isDeviceIdLoginActive = true;
	int deviceIdUnlockLevel = 3;
	bool isUsePlayerStatistic = false;
	bool isCheckDataVariationInDeviceId = false;
};
JSON_FIELDS(PlayfabDataSaveRemoteConfig, reapetSaveTimeInSeconds, ignoreDataVariation, saveAllAtStart,
			isDeviceIdLoginActive, deviceIdUnlockLevel, isUsePlayerStatistic, isCheckDataVariationInDeviceId)

class PlayfabManager : public Manager<PlayfabManager> {
public:
	// ---- The login. It stays when the game restarts its scenes. ----

	// Empty while logged out.
	static inline std::string playfabId;
	static bool IsLoggedIn() { return !playfabId.empty(); }
	// The account's rows by key, as last read or written.
	static inline std::map<std::string, std::string> playerTitleData;
	// The account holds other progress than this device, and the player has yet to choose. No row is queued until then.
	static inline bool dataSyncNeed = false;

	PlayfabManager();
	~PlayfabManager() override;
	void OnCreate() override;

	PlayfabDataSaveRemoteConfig playfabDataSaveRemoteConfig;
	std::unique_ptr<PlayerServerData> playerServerData;

	template <class T> T GetData(const std::string& key, T fallback = T()) const {
		return FromText<T>(GetRawData(key), std::move(fallback));
	}
	// Empty if there is no such row.
	std::string GetRawData(const std::string& key) const;

	// The name that other players see; cut to 15 letters. Nothing happens while logged out.
	static void UpdatePlayerNameInPlayfab(const std::string& name);
	// Features that keep a record of their own call this when it has changed.
	void SaveData(const std::string& key, const std::string& text);
	// The newest text of a row waits for the next batches. PlayerServerData decides what gets here.
	void AddToSaveQueue(const std::string& key, const std::string& text);
	// Sends the whole save of this device. It settles a pending choice.
	void ForceSaveLocalDataToServer();
	// Replaces the save of this device by that of the account, and restarts the game. Nothing happens if a row is
	// damaged.
	void SaveCloudDataToLocal();

private:
	Routine LogInWithDeviceId();
	void OnLoginDone(const Account& account);
	// Unless the account holds other progress than this device.
	void StartSaving();
	Routine SaveInRepeat();
	void StartUpdatingPlayerData();
	Routine SendBatches();
	void OnBatchSent(const ServerSaveQueueConfig& batch, const Account* account);

	std::vector<ServerSaveQueueConfig> serverSaveQueueConfigs;
	Routine sender;
	static inline float serverDataVersion = 0;
	// Full saves that failed batches may still cause in this run.
	int failedCount = 2;
};
