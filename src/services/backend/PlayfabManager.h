// The player's account at the back end: signs in, keeps a copy of the account's rows, and sends what has changed on the
// device; however many requests that takes, the account changes with the last. The game plays on without it when it can't be reached.
//
// The account never costs the player anything. A device remembers whose progress it holds; wherever the account may hold
// other progress than the device, nothing is sent until the player has chosen between the two (dataSyncNeed). What is on
// the device is deleted only after the account has all of it.
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "engine/store/Json.h"
#include "framework/Manager.h"
#include "services/backend/AccountService.h"
#include "services/backend/BaseLogin.h"

#include <map>
#include <memory>
#include <set>

class MultipleLoginCheckHelper;
class PlayerServerData;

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
	using Answer = std::function<void(bool success)>;

	// ---- The login. It stays when the game restarts its scenes. ----

	// Empty while logged out.
	static inline std::string playfabId;
	static bool IsLoggedIn() { return !playfabId.empty(); }
	// The account's rows by key, as last read or written.
	static inline std::map<std::string, std::string> playerTitleData;
	// The account may hold other progress than this device, and the player has yet to choose. Nothing is sent until then.
	static inline bool dataSyncNeed = false;
	// The account goes on from this device's progress from now on, or the device from the account's.
	static inline Signal<> onAccountAdopted;
	// No other copy can take the place of what is played here.
	bool IsAdopted() const { return IsLoggedIn() && !dataSyncNeed && !isLoginElsewhere; }
	// The time of the login before this one.
	static inline DateTime lastLoginTime;

	// Forgets the login; what is on the device stays.
	static void LogOutFromPlayfab();

	PlayfabManager();
	~PlayfabManager() override;
	void OnCreate() override;
	void OnDestroy() override;

	PlayfabDataSaveRemoteConfig playfabDataSaveRemoteConfig;
	std::unique_ptr<PlayerServerData> playerServerData;

	// The sign-in of the login view. The answer comes once, after up to three tries.
	void LoginWithGooglePlayFab(Answer onLoginDone);
	// Looks for an account to restore progress from, and makes none.
	void CheckAccountExistsInPlayfab(Answer action);
	// Uploads everything, and only when the account has confirmed it, empties the device and starts anew. Otherwise the
	// player is told, and all stays as it is.
	void OnLogout();
	// Signs in again where the player already is; after a login on another device.
	void LogInAgain();

	// ---- What features keep in the account ----

	template <class T> T GetData(const std::string& key, T fallback = T()) const {
		return FromText<T>(GetRawData(key), std::move(fallback));
	}
	// Empty if there is no such row.
	std::string GetRawData(const std::string& key) const;

	// The name that other players see; cut to 15 letters. Nothing happens while logged out.
	static void UpdatePlayerNameInPlayfab(const std::string& name);
	// Named texts of the player that others may write, such as personal mail. Empty while logged out.
	void GetTitlePlayerAccountObjectsData(std::function<void(const std::map<std::string, std::string>&)> answer);
	void SetTitlePlayerAccountObjectsData(const std::string& name, const std::string& data, Answer answer);

	// ---- Sending ----

	// Features that keep a record of their own call this when it has changed. It goes with the next full save.
	void SaveData(const std::string& key, const std::string& text);
	// Sends all that differs from the account's copy. Nothing happens while a choice is pending.
	void ForceSaveLocalDataToServer();
	// One row, past the queue. No answer while logged out.
	void UpdateSingleKey(const std::string& key, const std::string& text, Answer onUpdateFinish);
	// Removes all rows but the excluded ones, ten at a time, for as long as it takes. While a choice is pending, they may be
	// the better copy, and stay.
	void RemoveAllKey(std::function<void()> onAllKeyRemoved, std::set<std::string> excludedField);
	// All that the device holds has reached the account.
	bool IsAllSaved();

	// ---- The choice ----

	// Asks, if the question waits. Forced, it comes over the view that is open.
	static void ShowChoice(bool isShowLocalDataSlot = true, bool isForceShow = true);
	// Replaces the save of this device by that of the account, and restarts the game. If a row is damaged, the player is
	// told and nothing changes.
	void SaveCloudDataToLocal();
	// Replaces the account's save by that of this device, and restarts the game.
	void SaveLocalDataToServer();

private:
	void LoginWithLoggedInAccount();
	Routine LogInWithDeviceId();
	void LogInLater();
	void LoginWithGoogle(Answer onLoginDone);
	// What comes too late counts as unreachable.
	std::function<void(const AccountAnswer&)> InTime(float seconds, std::function<void(const AccountAnswer&)> answer);
	void OnLoginDone(const AccountAnswer& result, bool isShowLocalDataSlot);
	// Goes on with the login as it stands.
	void TakeUpAccount(bool isShowLocalDataSlot = true);
	bool IsChoiceNeeded() const;
	// From now on, this device holds the account's progress.
	void AdoptAccount();
	void RegisterForPushNotification();

	Routine WaitForGamePlay(bool isShowLocalDataSlot);
	Routine SaveInRepeat();
	void StartUpdatingPlayerData();
	Routine SendRows();
	// An empty text removes its row.
	using Rows = std::map<std::string, std::string>;
	void WriteRows(const Rows& rows, Answer answer, bool isAnyVersion = false, AccountService::Part part = AccountService::Whole);
	void OnLoginElsewhere();
	// What the device's own account held has reached the one that the player signed in to.
	void ForgetReplacedPlayer();
	Routine RemoveRows(std::function<void()> onAllKeyRemoved, std::set<std::string> excludedField);
	Routine UploadAndLogOut();
	Routine ReplaceAccountsSave();
	// Until IsAllSaved, for a limited time. Check it again after this.
	Routine WaitForLocalDataUpdateInServer();

	MultipleLoginCheckHelper* multipleLoginCheckHelper = nullptr;
	Routine saver, sender, choice;
	static inline LoginType loginType = LoginType::DeviceId;
	static inline std::string entityId;
	// Counts logins: what was asked by an earlier one has nothing to say any more.
	static inline int login = 0;
	static inline float serverDataVersion = 0;
	int signInCount = 0;
	// Another device plays on with the account. Nothing is sent from here until the player signs in again.
	bool isLoginElsewhere = false;
};
