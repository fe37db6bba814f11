/*
 * Signs the player in, decides whose progress counts, and keeps the account in step with the
 * device. Both ways of signing in end in OnLoginDone, which puts the account's rows and version in
 * static fields, so that they outlive a scene restart, and hands over to TakeUpAccount. That
 * either starts the repeating saver or leaves the player to choose between two saves, and until
 * then the saver stays off. One sender at a time packs the device's data, writes it in parts and
 * tries again after a failure. The version that comes back with each good write is stored here, so
 * a later login can tell whether someone else has written since.
 */
#include "services/backend/PlayfabManager.h"

#include "engine/core/Clock.h"
#include "engine/core/InTime.h"
#include "engine/core/Log.h"
#include "engine/core/Tween.h"
#include "engine/core/Utf8.h"
#include "engine/store/StoredSettings.h"
#include "framework/DeviceManager.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/ProgressDamage.h"
#include "framework/views/InGameLoadingView.h"
#include "framework/views/InfoView.h"
#include "framework/views/LoadingView.h"
#include "framework/views/Localized.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/DataSyncView.h"
#include "services/backend/GoogleLogin.h"
#include "services/backend/LoginManager.h"
#include "services/backend/MultipleLoginCheckHelper.h"
#include "services/backend/PlayerServerData.h"
#include "services/remoteconfig/FirebaseCloudMessaging.h"
#include "services/remoteconfig/FirebaseManager.h"

// Both past the cache of the player's data: they must not be taken back with it. Together they say which state of which
// account this device has gone on from.
static const std::string ServerDataVersion = "ServerDataVersion", PlayerTitleId = "PlayfabPlayerTitleId";
// The account that this device had before the player signed in, until its progress has reached the new one.
static const std::string replacedPlayer = "ReplacedPlayfabId";

static constexpr int mostSignIns = 3;
// Seconds. The pauses of SendRows and RemoveRows double after failures up to this.
static constexpr float longestPause = 64;
// Seconds. When they are over, only the waiting ends; a sender that is still running goes on.
static constexpr double longestUpload = 30;
static constexpr float longestLogin = 10, longestWrite = 20;

static StoredSettings& Settings() { return StoredSettings::Main(); }

static void ReportCall(const char* call) {
	Log("<color=yellow>APICALl</color>: {}", call);
	AnalyticsEventManager::LogEvent("Api_Call", {{call, call}}, call);
}

static void ReportError(const std::string& what, const AccountAnswer& answer) {
	LogError("{}: {}", what, answer.Report());
}

static void ShowLoading(const char* message) {
	if (auto* view = GlobalUIManager::GetView<InGameLoadingView>())
		view->Show(Localized::Translate(message));
}

static void HideLoading() {
	GlobalUIManager::HideView<InGameLoadingView>();
}

static void Tell(const char* message) {
	if (auto* info = GlobalUIManager::GetView<InfoView>())
		info->Show("Your Account", message, true);
}

// The login can be there before the game's data is, so the routines that read the level or pack a
// save wait for this first.
static bool IsDataThere() { return DataManager::Instance() && MetaDataManager::Instance(); }

// Defined here because the header only declares PlayerServerData, and the unique_ptr needs the
// whole type to delete it.
PlayfabManager::PlayfabManager() = default;
PlayfabManager::~PlayfabManager() = default;

void PlayfabManager::OnCreate() {
	Manager::OnCreate();
	// Another saved game was opened: the login belongs to the one before.
	static Ref<StoredSettings> saved;
	// The static reference outlives this object, so a scene restart with the same store keeps the
	// login. In the first run it is empty and differs as well; logging out then changes nothing.
	if (saved.Get() != &Settings())
		LogOutFromPlayfab();
	saved = &Settings();
	playfabDataSaveRemoteConfig =
			FirebaseRemoteConfig::GetRemoteData("PlayfabSaveDataConfig", playfabDataSaveRemoteConfig);
	playerServerData = std::make_unique<PlayerServerData>(*this);
	multipleLoginCheckHelper = Object().AddComponent<MultipleLoginCheckHelper>();
	// Comes last: if the login has outlived a restart, this goes straight to TakeUpAccount, which
	// uses both objects made above.
	LoginWithLoggedInAccount();
}

void PlayfabManager::OnDestroy() {
	AccountService::Close();
	Manager::OnDestroy();
}

// ---- Signing in ----

void PlayfabManager::LoginWithLoggedInAccount() {
	// The rows and the version are still in the static fields, so no new request is needed.
	if (IsLoggedIn())
		return TakeUpAccount();
	const LoginManager* logins = LoginManager::Instance();
	if (logins && !logins->LoggedInAccounts().empty())
		LoginWithGooglePlayFab([this](bool success) {
			if (!success)
				LogInLater();
		});
	else
		LogInWithDeviceId();
}

// The connection may come back while the game is played.
void PlayfabManager::LogInLater() {
	After(Object(), 60, [this] {
		// Asked again, because the player may have signed in during the minute.
		if (!IsLoggedIn())
			LoginWithLoggedInAccount();
	});
}

Routine PlayfabManager::LogInWithDeviceId() {
	while (!IsDataThere())
		co_await NextFrame();
	const PlayfabDataSaveRemoteConfig& config = playfabDataSaveRemoteConfig;
	// Who lost progress may have a copy there.
	const bool isWorthIt = DataManager::Level().Value() >= config.deviceIdUnlockLevel || ProgressDamage::IsThere();
	// With the default level 3, a player at level 2 gets no account by device id unless progress
	// was damaged. Nothing is scheduled when this turns the login down, unlike after a failed
	// request.
	if (IsLoggedIn() || !config.isDeviceIdLoginActive || !isWorthIt || !FirebaseRemoteConfig::IsFeatureEnable("LoginEnable"))
		co_return;
	ReportCall("LoginWithCustomID");
	AccountService::LogInWithCustomId(DeviceManager::GetDeviceID(), true, InTime(longestLogin, [this](const AccountAnswer& result) {
		// The player may have signed in meanwhile.
		if (IsLoggedIn())
			return;
		if (!result.IsGood()) {
			ReportError("OnPlayFabError_", result);
			return LogInLater();
		}
		// Set before OnLoginDone, because IsChoiceNeeded treats logins by device id differently.
		loginType = LoginType::DeviceId;
		OnLoginDone(result, true);
	}));
}

void PlayfabManager::LoginWithGooglePlayFab(Answer onLoginDone) {
	signInCount = 0;
	LoginWithGoogle(std::move(onLoginDone));
}

// Calls itself again after a failed request. The count goes up before each request, so three
// failures leave it at 3 and the third one answers false. A missing code answers false at once,
// without another try. New sign-ins have to start in LoginWithGooglePlayFab, which sets the count
// back.
void PlayfabManager::LoginWithGoogle(Answer onLoginDone) {
	const auto answer = [onLoginDone](bool success) {
		if (onLoginDone)
			onLoginDone(success);
	};
	const GoogleLogin* google = LoginManager::GetLogin<GoogleLogin>(LoginType::Google);
	const std::string code = LoginManager::GetAccessToken(LoginType::Google);
	if (code.empty() || !google || !google->IsGoogleSignInActive()) {
		LogError("Google AccessToken is null");
		return answer(false);
	}
	++signInCount;
	ReportCall("LoginWithGoogle");
	AccountService::LogInWithGoogle(code, true, InTime(longestLogin, [this, answer, onLoginDone](const AccountAnswer& result) {
		if (result.IsGood()) {
			signInCount = 0;
			// Has to come before OnLoginDone, which overwrites playfabId. The ids are compared
			// because the noted account is deleted after the next full upload: if both logins lead
			// to the same account, that would delete the one in use.
			if (IsLoggedIn() && loginType == LoginType::DeviceId && playfabId != result.account.playerId)
				Settings().SetString(replacedPlayer, playfabId);
			loginType = LoginType::Google;
			OnLoginDone(result, true);
			return answer(true);
		}
		ReportError("OnPlayFabError_", result);
		if (signInCount >= mostSignIns)
			return answer(false);
		LoginWithGoogle(onLoginDone);
	}));
}

// Unlike the other logins, this one passes false, so an unknown player gets an error instead of a
// new account. A found account is taken up like after any login. The action is called without a
// check and must not be empty.
void PlayfabManager::CheckAccountExistsInPlayfab(Answer action) {
	ReportCall("LoginWithGoogle");
	AccountService::LogInWithGoogle(LoginManager::GetAccessToken(LoginType::Google), false,
									InTime(longestLogin, [this, action](const AccountAnswer& result) {
										if (result.IsGood()) {
											loginType = LoginType::Google;
											OnLoginDone(result, false);
										} else {
											ReportError("Error logging in with Google", result);
										}
										action(result.IsGood());
									}));
}

void PlayfabManager::LogInAgain() {
	if (loginType == LoginType::Google)
		return LoginWithGooglePlayFab({});
	// LogInWithDeviceId gives up while someone is logged in, so the id has to go first. The Google
	// login has no such check and replaces the old values when it succeeds.
	playfabId.clear();
	LogInWithDeviceId();
}

// The loops that wait for a write have no time limit of their own. They end because this turns a
// late answer into Unreachable.
std::function<void(const AccountAnswer&)> PlayfabManager::InTime(float seconds, std::function<void(const AccountAnswer&)> answer) {
	return ::InTime(*this, seconds, std::move(answer), AccountAnswer{.error = AccountAnswer::Unreachable});
}

void PlayfabManager::OnLoginDone(const AccountAnswer& result, bool isShowLocalDataSlot) {
	// Answers to writes of the login before are recognised by the old number and dropped in
	// WriteRows.
	++login;
	playfabId = result.account.playerId;
	entityId = result.account.entityId;
	playerTitleData = result.account.rows;
	lastLoginTime = result.account.lastLogin.IsSet() ? result.account.lastLogin : Clock::Now();
	serverDataVersion = float(result.account.dataVersion);
	RegisterForPushNotification();
	// Comes after all fields are set: IsChoiceNeeded compares the rows, the entity id and the
	// version of this login.
	TakeUpAccount(isShowLocalDataSlot);
}

// What an earlier login was about to send was meant for another account.
void PlayfabManager::TakeUpAccount(bool isShowLocalDataSlot) {
	isLoginElsewhere = false;
	saver.Stop();
	sender.Stop();
	choice.Stop();
	// SendRows queues what the device holds again before it sends.
	playerServerData->saveData.clear();
	if (auto* loading = GlobalUIManager::GetView<LoadingView>())
		loading->SetUserId(playfabId);

	dataSyncNeed = IsChoiceNeeded();
	if (dataSyncNeed) {
		Log("The account and this device may hold different progress");
		choice = WaitForGamePlay(isShowLocalDataSlot);
		return;
	}
	AdoptAccount();
	multipleLoginCheckHelper->OnPlayfabLoginDone();
	saver = SaveInRepeat();
}

// Without the mark of a whole save, the account has nothing to lose and the device goes on.
// Another account or damaged progress leads to the question at once. Otherwise the versions
// decide: with 41 here, 42 there and the default of 2, a gap of 1 is ignored if this device wrote
// last, but asks if another one did. By default, logins by device id skip this last comparison.
bool PlayfabManager::IsChoiceNeeded() const {
	if (!PlayerServerData::IsWhole(playerTitleData))
		return false;
	if (Settings().GetString(PlayerTitleId) != entityId || ProgressDamage::IsThere())
		return true;
	// A small difference is an answer that got lost here, unless another device was the last to write.
	const std::string writer = GetRawData("deviceid");
	// An account without this row counts as written here.
	const bool isWriterElsewhere = !writer.empty() && writer != MultipleLoginCheckHelper::DeviceId();
	const float ignored = isWriterElsewhere ? 1 : float(playfabDataSaveRemoteConfig.ignoreDataVariation);
	const bool isVersionChecked = loginType != LoginType::DeviceId || playfabDataSaveRemoteConfig.isCheckDataVariationInDeviceId;
	return isVersionChecked && std::abs(Settings().GetFloat(ServerDataVersion) - serverDataVersion) >= ignored;
}

void PlayfabManager::AdoptAccount() {
	dataSyncNeed = false;
	// Stored together with the version, so that the next login finds both equal and doesn't ask.
	Settings().SetString(PlayerTitleId, entityId);
	Settings().SetFloat(ServerDataVersion, serverDataVersion);
	ProgressDamage::Set(false);
	// Comes last, so that listeners already find the choice settled and the new values stored.
	onAccountAdopted();
}

void PlayfabManager::RegisterForPushNotification() {
	const FirebaseManager* services = FirebaseManager::Instance();
	const FirebaseCloudMessaging* messages = services ? services->GetComponent<FirebaseCloudMessaging>() : nullptr;
	if (!messages || messages->pushToken.empty())
		return;
	AccountService::RegisterForPush(playfabId, messages->pushToken, [](const AccountAnswer& answer) {
		if (!answer.IsGood())
			ReportError("RegisterForPush", answer);
	});
}

void PlayfabManager::LogOutFromPlayfab() {
	// Being static, this can't stop the routines of the instance. They end by themselves at their
	// next check of the login, and answers still under way are dropped by the new number.
	++login;
	playfabId.clear();
	entityId.clear();
	playerTitleData.clear();
	dataSyncNeed = false;
	loginType = LoginType::DeviceId;
}

// ---- Names and objects ----

void PlayfabManager::UpdatePlayerNameInPlayfab(const std::string& name) {
	if (!IsLoggedIn())
		return;
	AccountService::SetDisplayName(playfabId, std::string(FirstLetters(name, 15)), [](const AccountAnswer& answer) {
		if (answer.IsGood())
			Log("The player's display name is now: {}", answer.account.displayName);
		else
			ReportError("The player's display name could not be changed", answer);
	});
}

// The answer is called in every case: at once and empty while logged out, and after a failure with
// what the failed result carries. It must not be empty.
void PlayfabManager::GetTitlePlayerAccountObjectsData(std::function<void(const std::map<std::string, std::string>&)> answer) {
	if (!IsLoggedIn())
		return answer({});
	AccountService::GetAccount(playfabId, [answer = std::move(answer)](const AccountAnswer& result) {
		if (!result.IsGood())
			ReportError("OnGetObjectsError", result);
		answer(result.account.objects);
	});
}

void PlayfabManager::SetTitlePlayerAccountObjectsData(const std::string& name, const std::string& data, Answer answer) {
	if (!IsLoggedIn())
		return answer(false);
	AccountService::SetObject(playfabId, name, data, [answer = std::move(answer)](const AccountAnswer& result) {
		if (!result.IsGood())
			ReportError("OnGetObjectsError", result);
		answer(result.IsGood());
	});
}

// ---- Sending ----

std::string PlayfabManager::GetRawData(const std::string& key) const {
	const auto row = playerTitleData.find(key);
	return row == playerTitleData.end() ? std::string() : row->second;
}

void PlayfabManager::SaveData(const std::string& key, const std::string& text) {
	playerServerData->SaveData(key, text);
}

Routine PlayfabManager::SaveInRepeat() {
	// At least a second, so that a zero from the remote config doesn't make it save without a
	// pause. It is read once; a changed value counts from the next start of the routine.
	const int period = std::max(playfabDataSaveRemoteConfig.reapetSaveTimeInSeconds, 1);
	while (!IsDataThere())
		co_await NextFrame();
	if (playfabDataSaveRemoteConfig.saveAllAtStart) {
		co_await Seconds(1);
		ForceSaveLocalDataToServer();
	}
	for (;;) {
		co_await Seconds(float(period));
		ForceSaveLocalDataToServer();
	}
}

void PlayfabManager::ForceSaveLocalDataToServer() {
	if (dataSyncNeed || !IsLoggedIn() || PlayerPrefbsHelper::IsSealed())
		return;
	StartUpdatingPlayerData();
}

void PlayfabManager::StartUpdatingPlayerData() {
	// Every write names the version it builds on, so two senders at once would run into conflicts
	// with each other. Calls during an upload do nothing, and the saver simply calls again later.
	if (!sender.IsRunning() && !isLoginElsewhere)
		sender = SendRows();
}

// One request after the other. What fails is tried again, after a pause that grows.
Routine PlayfabManager::SendRows() {
	static constexpr float shortPause = 0.2f;
	static constexpr size_t mostRows = 10;
	float pause = shortPause;
	do {
		co_await Seconds(pause);
		// The game was wiped or replaced: what the device holds now is no progress.
		if (dataSyncNeed || !IsLoggedIn() || PlayerPrefbsHelper::IsSealed())
			co_return;
		// One moment of the game: what was paid, and what it bought.
		playerServerData->PackLocalSaveData();
		Rows rows = playerServerData->NextRows();
		// The currency and the device id go along each time, so there is at least one request even
		// if no other row has changed.
		rows["Currency"] = ToText(DataManager::Instance()->GetCurrencyData());
		rows["deviceid"] = MultipleLoginCheckHelper::DeviceId();
		bool isGood = true;
		// With 25 rows, the parts have 10, 10 and 5 and are sent as First, Next and Last; up to 10
		// rows go as Whole. After a failed part the rest is skipped, and the next round packs anew
		// and begins with a first part again.
		for (auto next = rows.begin(); isGood && next != rows.end();) {
			const bool isFirst = next == rows.begin();
			Rows part;
			while (part.size() < mostRows && next != rows.end())
				part.insert(*next++);
			const bool isLast = next == rows.end();
			// Shared with the callback, because this routine may be stopped before the answer
			// comes, and its own variables are gone then.
			const auto answer = std::make_shared<std::optional<bool>>();
			WriteRows(part, [answer](bool success) { *answer = success; }, false,
					  isFirst && isLast ? AccountService::Whole : isFirst ? AccountService::First : isLast ? AccountService::Last : AccountService::Next);
			while (!answer->has_value())
				co_await NextFrame();
			isGood = answer->value();
		}
		if (isGood)
			playerServerData->Confirm(rows);
		// Failures lead from 0.2 to 1, 2, 4 and so on up to 64 seconds. Success sets exactly
		// shortPause, which ends the loop.
		pause = isGood ? shortPause : std::clamp(pause * 2, 1.f, longestPause);
	} while (pause > shortPause);
	// Reached only after a complete save, since the early exits above leave the routine. Until
	// then, the replaced account may be the only one with the progress.
	ForgetReplacedPlayer();
}

void PlayfabManager::WriteRows(const Rows& rows, Answer answer, bool isAnyVersion, AccountService::Part part) {
	ReportCall("UpdateUserData");
	const int version = isAnyVersion ? AccountService::anyVersion : int(serverDataVersion);
	// Copies the rows and the answer, because the caller's may be gone when the result comes. The
	// login's number is kept to recognise results that are out of date.
	const auto onAnswer = [=, this, asked = login](const AccountAnswer& result) {
		if (asked != login)
			return answer(false);
		// Its own last request had arrived, though the answer to it was lost.
		const bool isOwnConflict = result.error == AccountAnswer::Conflict &&
								   result.account.rows.at("deviceid") == MultipleLoginCheckHelper::DeviceId();
		if (result.IsGood() || isOwnConflict) {
			serverDataVersion = float(result.account.dataVersion);
			Settings().SetFloat(ServerDataVersion, serverDataVersion);
		}
		// Parts of a larger save are not confirmed here, because the account changes only with the
		// last one; SendRows then confirms all rows together.
		if (result.IsGood() && part == AccountService::Whole)
			playerServerData->Confirm(rows);
		else if (!result.IsGood())
			ReportError("OnPlayFabError_", result);
		if (result.error == AccountAnswer::Conflict && !isOwnConflict)
			OnLoginElsewhere();
		answer(result.IsGood());
	};
	AccountService::UpdateRows(playfabId, version, rows, InTime(longestWrite, onAnswer), part);
}

// The other device's progress must not be written over. Here, nothing more is sent until the player signs in again.
void PlayfabManager::OnLoginElsewhere() {
	isLoginElsewhere = true;
	saver.Stop();
	// This also ends the sender whose write was just refused, so it doesn't try again.
	sender.Stop();
	multipleLoginCheckHelper->ShowLoginElsewhere([this] { LogInAgain(); });
}

void PlayfabManager::ForgetReplacedPlayer() {
	const std::string replaced = Settings().GetString(replacedPlayer);
	if (replaced.empty())
		return;
	ReportCall("DeletePlayer");
	AccountService::DeletePlayer(replaced, [](const AccountAnswer& answer) {
		// The note goes only when the account is deleted. After a failure it stays, and the next
		// complete save tries again.
		if (answer.IsGood())
			Settings().Delete(replacedPlayer);
		else
			ReportError("DeletePlayer Failed", answer);
	});
}

void PlayfabManager::UpdateSingleKey(const std::string& key, const std::string& text, Answer onUpdateFinish) {
	if (IsLoggedIn())
		WriteRows({{key, text}}, std::move(onUpdateFinish));
}

void PlayfabManager::RemoveAllKey(std::function<void()> onAllKeyRemoved, std::set<std::string> excludedField) {
	RemoveRows(std::move(onAllKeyRemoved), std::move(excludedField));
}

// The mark of a whole save goes first: what is left is no copy to go on from.
Routine PlayfabManager::RemoveRows(std::function<void()> onAllKeyRemoved, std::set<std::string> excludedField) {
	static constexpr size_t mostKeys = 10;
	// The row has to stay, as WriteRows tells its own conflicts from those of other devices by it.
	excludedField.insert("deviceid");
	const int asked = login;
	// Ends when playerTitleData has no row left to remove, so it relies on confirmed rows leaving
	// that map. A new login, a pending choice or a conflict ends it too.
	for (float pause = 0.5f; asked == login && IsLoggedIn() && !dataSyncNeed && !isLoginElsewhere;) {
		std::map<std::string, std::string> removed;
		// The map is sorted by key, so without this the mark might only go with a later batch. An
		// entry with an empty text stands for a removal.
		if (PlayerServerData::IsWhole(playerTitleData) && !excludedField.contains(PlayerServerData::wholeMark))
			removed[PlayerServerData::wholeMark];
		for (const auto& [key, text] : playerTitleData)
			if (removed.size() < mostKeys && !excludedField.contains(key))
				removed[key];
		if (removed.empty())
			break;
		const auto answer = std::make_shared<std::optional<bool>>();
		WriteRows(removed, [answer](bool success) { *answer = success; });
		while (!answer->has_value())
			co_await NextFrame();
		if (answer->value())
			continue;
		pause = std::min(pause * 2, longestPause);
		co_await Seconds(pause);
	}
	// Also called when the loop was cut short, so it is no proof that the rows are gone.
	if (onAllKeyRemoved)
		onAllKeyRemoved();
}

// ---- Waiting for the account ----

// The time of the last energy step moves by itself.
static std::string WithoutTime(CurrencyDataConfig currencies) {
	currencies.energyLastUpdateDate = {};
	return ToText(currencies);
}

bool PlayfabManager::IsAllSaved() {
	if (!IsLoggedIn() || dataSyncNeed || !IsDataThere())
		return false;
	// Packs first, so that the comparison is with the game as it is now and not as it was at the
	// last save.
	playerServerData->PackLocalSaveData();
	// SendRows adds the currency past the queue, so NextRows can't tell whether it is up to date
	// and it is compared here.
	return playerServerData->NextRows().empty() &&
		   WithoutTime(GetData<CurrencyDataConfig>("Currency")) == WithoutTime(DataManager::Instance()->GetCurrencyData());
}

Routine PlayfabManager::WaitForLocalDataUpdateInServer() {
	const double until = Clock::RunningTime() + longestUpload;
	while (!IsAllSaved() && Clock::RunningTime() < until) {
		// Called on each round, because the game may change again after a sender has finished.
		// While one is running, this does nothing.
		StartUpdatingPlayerData();
		co_await Seconds(0.5f);
	}
}

void PlayfabManager::OnLogout() {
	// An upload now would write over the save that the player has yet to choose or reject.
	if (dataSyncNeed)
		return ShowChoice();
	if (isLoginElsewhere)
		return OnLoginElsewhere();
	ShowLoading("Saving in Progress. Please don't close the game.");
	if (IsLoggedIn())
		UploadAndLogOut();
	else
		LoginWithGooglePlayFab([this](bool) { UploadAndLogOut(); });
}

Routine PlayfabManager::UploadAndLogOut() {
	const Routine upload = WaitForLocalDataUpdateInServer();
	co_await upload;
	HideLoading();
	// The login made for this logout may have found other progress. The question is then already
	// on its way, and the device keeps its data.
	if (dataSyncNeed)
		co_return;
	if (!IsAllSaved()) {
		Tell("Your account can't be reached, so your progress isn't safe there yet. You stay signed in, and nothing is lost.");
		co_return;
	}
	LoginManager::LogOut(LoginType::Google);
	// The login would outlive the restart. The emptied game would then take up the account again
	// instead of starting without one.
	LogOutFromPlayfab();
	DataManager::Instance()->ClearAllDataAndRestartGame();
}

// ---- The choice ----

Routine PlayfabManager::WaitForGamePlay(bool isShowLocalDataSlot) {
	const auto isBoardThere = [] {
		const LoadingView* loading = GlobalUIManager::GetView<LoadingView>();
		return GameplayUIManager::Instance() && !(loading && loading->IsActive());
	};
	while (!isBoardThere())
		co_await Seconds(0.5f);
	ShowChoice(isShowLocalDataSlot, false);
}

void PlayfabManager::ShowChoice(bool isShowLocalDataSlot, bool isForceShow) {
	DataSyncView* view = GameplayUIManager::GetView<DataSyncView>();
	if (view && dataSyncNeed)
		view->Show([] { Instance()->SaveCloudDataToLocal(); }, [] { Instance()->SaveLocalDataToServer(); }, isShowLocalDataSlot,
				   isForceShow);
}

void PlayfabManager::SaveCloudDataToLocal() {
	// After a failure dataSyncNeed stays set, so nothing is sent and the question can be asked
	// again.
	if (!playerServerData->SaveServerDataToLocal())
		return Tell("The copy in your account can't be read. You go on with the progress on this device.");
	// What this device had before stays in the account that it had.
	Settings().Delete(replacedPlayer);
	AdoptAccount();
	BaseView::ResetViews();
	ShowLoading("Syncing server data to local");
	PlayerPrefbsHelper::DeleteAllKey();
	// The running game still has the old progress in memory. The seal makes
	// ForceSaveLocalDataToServer and SendRows return, so it can't reach the account before the
	// restart.
	PlayerPrefbsHelper::Seal();
	SceneManager::Instance()->RestartGame();
}

void PlayfabManager::SaveLocalDataToServer() {
	ReplaceAccountsSave();
}

// Without its mark, the old copy is none any more: wherever the game is killed from here on, the next start goes on with
// the upload.
Routine PlayfabManager::ReplaceAccountsSave() {
	ShowLoading("Clearing server Data");
	const auto answer = std::make_shared<std::optional<bool>>();
	// Written whatever the version, because a choice often means that the versions differ, and a
	// checked write would be refused as a conflict.
	WriteRows({{PlayerServerData::wholeMark, ""}}, [answer](bool success) { *answer = success; }, true);
	while (!answer->has_value())
		co_await NextFrame();
	if (!answer->value()) {
		HideLoading();
		Tell("Your account can't be reached now. Nothing has changed; you can choose again in the settings.");
		co_return;
	}
	// Comes before the upload, because nothing is sent and IsAllSaved stays false while a choice
	// is pending. The version it stores is the one that the write above has just brought.
	AdoptAccount();
	ShowLoading("Syncing local data to server");
	const Routine upload = WaitForLocalDataUpdateInServer();
	co_await upload;
	HideLoading();
	if (IsAllSaved())
		SceneManager::Instance()->RestartGame();
	else
		TakeUpAccount();
}
