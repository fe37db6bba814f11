/*
 * Carries the saved game between this device and the account's rows. Changes gather in saveData:
 * SaveData adds them, NextRows gives those that differ from the account, and Confirm moves what
 * was written into playerTitleData, the local picture of the account. Sections arrive one by one
 * through the signal, or all together through PackLocalSaveData. The way back is
 * SaveServerDataToLocal, which reads the account's records before it replaces anything on the
 * device. An empty text in saveData means that the row is to be deleted, while "[]" empties a
 * numbered row but keeps it.
 */
#include "services/backend/PlayerServerData.h"

#include "engine/core/Log.h"
#include "engine/store/StoredSettings.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "services/backend/PlayfabManager.h"

static constexpr size_t ROW_DATA_LIMIT = 300000;
// Where a chunk is closed. The gap of 20000 leaves room for the record that crosses the line: a
// chunk still open has at most 279998 bytes, so with a comma, a record of up to 20000 and the
// bracket it stays within 300000.
static constexpr size_t ROW_DATA_SAFE_LIMIT = 280000;

// All rows whose key is the prefix and a number.
static std::map<int, std::string> NumberedRows(const std::map<std::string, std::string>& rows, const std::string& prefix) {
	// Sorted by number, not by text: row 2 comes before row 10, though the key ending in 10 sorts
	// first. ReadRecord relies on this to join a list's chunks in order.
	std::map<int, std::string> found;
	for (const auto& [key, text] : rows)
		if (key.starts_with(prefix))
			if (const std::optional<int> number = JsonKeyFrom<int>(key.substr(prefix.size())))
				found[*number] = text;
	return found;
}

PlayerServerData::PlayerServerData(PlayfabManager& account) : account(account) {
	BoardRecord::onSectionChange.Add(this, [this](const BoardRecord* board, const DataSection& section, int areaId) {
		// An island's record travels whole, as a loose value.
		if (PlayfabManager::IsLoggedIn() && (board == DataManager::Instance() || board == MetaDataManager::Instance()))
			SaveSection(board->Row(section), board->Live(), section, areaId, false);
	});
}

void PlayerServerData::SaveData(const std::string& key, const std::string& text, bool forced) {
	// A waiting choice between two saves blocks even forced rows; forced gets past only the switch
	// for saving.
	if (account.dataSyncNeed || !PlayfabManager::IsLoggedIn() || !(forced || PlayerPrefbsHelper::SaveData()))
		return;
	// An empty text would mean deletion, so it can't come in this way; the places that do want it
	// write to saveData directly.
	if (key.empty() || text.empty())
		return;
	saveData[key] = text;
}

std::map<std::string, std::string> PlayerServerData::NextRows() {
	// What the account holds already needs no sending, such as a value changed and changed back.
	// The others stay in saveData until Confirm, so rows whose sending fails are offered again.
	std::erase_if(saveData, [this](const auto& row) { return account.GetRawData(row.first) == row.second; });
	return saveData;
}

void PlayerServerData::Confirm(const std::map<std::string, std::string>& rows) {
	// Say the rows carried "5" and the game has stored "7" since: the picture of the account gets
	// "5", and "7" goes on waiting.
	for (const auto& [key, text] : rows) {
		if (text.empty())
			account.playerTitleData.erase(key);
		else
			account.playerTitleData[key] = text;
		// It may have changed again meanwhile.
		if (const auto waiting = saveData.find(key); waiting != saveData.end() && waiting->second == text)
			saveData.erase(waiting);
	}
}

// ---- To the account ----

std::vector<std::string> PlayerServerData::GetBubbleSplitData(const Json& list) {
	if (std::string whole = JsonText(list); whole.size() <= ROW_DATA_LIMIT)
		return {std::move(whole)};
	std::vector<std::string> chunks;
	std::string chunk;
	for (const Json& record : list) {
		// Each chunk is a complete JSON array of its own: the first record brings "[", later ones
		// ",", and "]" is added on closing. std::exchange leaves chunk empty for the next.
		chunk.append(chunk.empty() ? "[" : ",").append(JsonText(record));
		if (chunk.size() + 1 >= ROW_DATA_SAFE_LIMIT)
			chunks.push_back(std::exchange(chunk, {}) + "]");
	}
	if (!chunk.empty())
		chunks.push_back(chunk + "]");
	return chunks;
}

void PlayerServerData::SaveSection(const std::string& row, const PlayerData& record, const DataSection& section, int areaId, bool forced) {
	if (section.form == DataSection::Value) {
		SaveData(row, JsonText(record.Get(section.field)), forced);
	} else if (section.form == DataSection::Text) {
		// Sent as plain text without JSON quotes; ReadRecord takes it back the same way.
		SaveData(row, FromJson<std::string>(record.Get(section.field)), forced);
	} else if (section.form == DataSection::List) {
		const std::vector<std::string> chunks = GetBubbleSplitData(record.Get(section.field));
		for (size_t i = 0; i < chunks.size(); ++i)
			SaveData(row + std::to_string(i), chunks[i], forced);
		// A shorter list leaves old rows behind. If it filled rows 0 to 2 and now needs one, rows
		// 1 and 2 must be emptied, or ReadRecord would join their records on again.
		EmptyRowsFrom(row, int(chunks.size()), forced);
	} else if (areaId >= 0) {
		SaveData(row + std::to_string(areaId), record.AreaText(section.field, areaId), forced);
	} else {
		for (const int id : record.AreaIds(section.field))
			SaveData(row + std::to_string(id), record.AreaText(section.field, id), forced);
	}
}

void PlayerServerData::EmptyRowsFrom(const std::string& prefix, int first, bool forced) {
	std::map<int, std::string> known = NumberedRows(account.playerTitleData, prefix);
	for (const auto& [number, text] : NumberedRows(saveData, prefix))
		known[number] = text;
	for (const auto& [number, text] : known)
		if (number >= first && text != "[]")
			SaveData(prefix + std::to_string(number), "[]", forced);
}

void PlayerServerData::PackRecord(const BoardRecord& board) {
	// While the game saves, the live record is what the device holds, and its texts are made already.
	const std::optional<PlayerData> saved = PlayerPrefbsHelper::SaveData() ? std::nullopt : board.GetLocalSavePlayerData();
	const PlayerData empty(board.Sections());
	const PlayerData& record = PlayerPrefbsHelper::SaveData() ? board.Live() : saved ? *saved : empty;
	for (const DataSection& section : board.Sections())
		SaveSection(board.Row(section), record, section, -1, true);
}

// ---- Loose values ----

static const std::string loosePrefix = "Store-";

// All but what has a row of its own, and what belongs to this device or to its login.
static bool FollowsPlayer(const std::string& key) {
	// Built once, at the first call. A new value with a row of its own has to be named here, or it
	// would travel twice, and RestoreLooseValues would delete it.
	static const std::set<std::string> others = [] {
		std::set<std::string> keys{"QuestData", "dailyTaskDataConfig", "currentTaskData", "LastLoadedSceneName", "LastDpIndex", "LockCamera",
								   "ServerDataVersion", "PlayfabPlayerTitleId", "ReplacedPlayfabId", "ProgressDamaged", "GOOGLE_ID",
								   "GoogleUserProfilePictureUrl", "firstTimeGoogleSignIn", "GrantedPurchases", "sessionCount", "lastSessionTime"};
		keys.insert(PlayerPrefbsHelper::ofDevice.begin(), PlayerPrefbsHelper::ofDevice.end());
		for (const char* board : {"", "Meta"})
			for (const char* name : {"PlayerData", "TutorialID", "TutorialStep", "TutorialPlayed", "TutorialVersion"})
				keys.insert(std::string(board) + name);
		for (const Currency* currency : {&DataManager::Coin(), &DataManager::Gems(), &DataManager::Keys(), &DataManager::Level(),
										 static_cast<Currency*>(&DataManager::XP()), static_cast<Currency*>(&DataManager::Energy()),
										 static_cast<Currency*>(&MetaDataManager::MetaXP()), &MetaDataManager::MetaPlayerLevel()})
			keys.insert({currency->key, currency->key + "_Time"});
		return keys;
	}();
	return !others.contains(key) && key.find("Camera") == std::string::npos && key.find("_Damaged_") == std::string::npos;
}

void PlayerServerData::PackLooseValues() {
	const StoredSettings& store = StoredSettings::Main();
	for (const std::string& key : store.Keys()) {
		if (!FollowsPlayer(key))
			continue;
		const std::string text = std::visit([](const auto& value) { return ToText(value); }, store.Value(key));
		if (text.size() <= ROW_DATA_LIMIT)
			SaveData(loosePrefix + key, text, true);
		else
			LogError("{} is too long for the account", key);
	}
	// What was deleted here doesn't come back with the account.
	for (const auto& [row, text] : account.playerTitleData)
		if (row.starts_with(loosePrefix) && !store.Has(row.substr(loosePrefix.size())))
			saveData[row].clear();
}

void PlayerServerData::RestoreLooseValues() const {
	// Deletes before it writes, so that values the account doesn't know don't survive from the
	// replaced game.
	for (const std::string& key : StoredSettings::Main().Keys())
		if (FollowsPlayer(key))
			PlayerPrefbsHelper::DeleteKey(key);
	// What the store still holds was given to the game that goes now. It comes again.
	PlayerPrefbsHelper::DeleteKey("GrantedPurchases");
	for (const auto& [row, text] : account.playerTitleData) {
		const std::optional<Json> value = row.starts_with(loosePrefix) ? ParseJson(text) : std::nullopt;
		// substr throws if it starts past the end. The row "Quest" has 5 characters and the prefix
		// 6, so min is needed even for rows that are skipped just below.
		const std::string key = row.substr(std::min(row.size(), loosePrefix.size()));
		if (!value)
			continue;
		// The JSON type picks the setter: "abc" goes to SetString, 12 to SetInt, 1.5 to SetFloat.
		// Integers are tested first, as is_number is true for them too; true, null, lists and
		// objects are passed over.
		if (value->is_string())
			PlayerPrefbsHelper::SetString(key, value->get<std::string>());
		else if (value->is_number_integer())
			PlayerPrefbsHelper::SetInt(key, FromJson<int>(*value));
		else if (value->is_number())
			PlayerPrefbsHelper::SetFloat(key, value->get<float>());
	}
}

// ---- The whole save ----

void PlayerServerData::PackLocalSaveData() {
	Log("<color=red>PackLocalSaveData</color>");
	const DataManager* main = DataManager::Instance();
	const MetaDataManager* map = MetaDataManager::Instance();
	if (!main || !map)
		return LogError("There is no saved data to pack yet");
	PackRecord(*main);
	SaveData("DailyTask", JsonText(main->GetLocalSavedDailyTaskData()), true);
	SaveData("TutorialData", ToText(main->GetLocalSaveTutorialData()), true);
	SaveData("Quest", JsonText(main->GetLocalSaveQuestData()), true);
	PackRecord(*map);
	SaveData("MetaTutorialData", ToText(map->GetLocalSaveTutorialData()), true);
	// Has to come before the clean-up below: that one marks as deleted the account's rows whose
	// keys aren't waiting in saveData by then, so all packing must be done.
	PackLooseValues();
	// What is left of a save that isn't whole belongs to a game that this one replaces.
	if (!IsWhole(account.playerTitleData))
		for (const auto& [key, text] : account.playerTitleData)
			if (key != "Currency" && key != "deviceid")
				saveData.try_emplace(key);
}

// ---- From the account ----

// False if there is a row and it can't be read. An absent row and "null" leave the value as it is.
template <class T> static bool ReadRow(const PlayfabManager& account, const std::string& key, T& value) {
	const std::string text = account.GetRawData(key);
	if (text.empty())
		return true;
	const std::optional<Json> json = ParseJson(text);
	return json && (json->is_null() || FromJson(*json, value));
}

bool PlayerServerData::ReadRecord(PlayerData& record, const BoardRecord& board) const {
	for (const DataSection& section : board.Sections()) {
		const std::string name = board.Row(section);
		bool isRead = true;
		if (section.form == DataSection::Text) {
			if (const std::string text = account.GetRawData(name); !text.empty())
				record.Set(section.field, text);
		} else if (section.form == DataSection::Value) {
			// Starts from the record's own value, so an absent row puts the default back
			// unchanged.
			Json value = record.Get(section.field);
			isRead = ReadRow(account, name, value) && record.Set(section.field, value);
		} else {
			Json list = Json::array();
			// A cell row is placed by its number, a list row is appended to those before it. One
			// unreadable row is enough to give up the whole record.
			for (const auto& [number, text] : NumberedRows(account.playerTitleData, name)) {
				const std::optional<Json> row = ParseJson(text);
				if (section.HasCells()) {
					isRead &= row && record.SetArea(section.field, number, *row);
				} else if (row && row->is_array()) {
					list.insert(list.end(), row->begin(), row->end());
				} else {
					isRead = false;
				}
			}
			if (section.form == DataSection::List)
				record.Set(section.field, std::move(list));
		}
		if (!isRead) {
			LogError("The account's row {} can't be read", name);
			return false;
		}
	}
	return true;
}

bool PlayerServerData::SaveServerDataToLocal() {
	DataManager* main = DataManager::Instance();
	MetaDataManager* map = MetaDataManager::Instance();
	if (!main || !map || !IsWhole(account.playerTitleData))
		return false;

	// Everything is read into locals first. Until SetSaveData below, a return of false leaves the
	// device's save as it was.
	PlayerData mainRecord(main->Sections()), mapRecord(map->Sections());
	Json tasks = {{"taskData", Json::object()}, {"dailyTaskDataConfig", Json::object()}}, quests;
	TutorialServerData mainTutorial, mapTutorial;
	CurrencyDataConfig currencies;
	if (!ReadRecord(mainRecord, *main) || !ReadRecord(mapRecord, *map))
		return false;
	if (!ReadRow(account, "DailyTask", tasks) || !ReadRow(account, "Quest", quests) ||
		!ReadRow(account, "TutorialData", mainTutorial) || !ReadRow(account, "MetaTutorialData", mapTutorial) ||
		!ReadRow(account, "Currency", currencies)) {
		LogError("The account's tasks, quests, tutorials or currencies can't be read");
		return false;
	}

	PlayerPrefbsHelper::SetSaveData(true);
	// FollowsPlayer holds back the tasks, the quests and LockCamera, so RestoreLooseValues leaves
	// them to be removed here. An account without quests skips the write below, and the old ones
	// would stay otherwise.
	main->RemoveLocalDailyTaskData();
	main->RemoveLocalQuestData();
	PlayerPrefbsHelper::DeleteKey("LockCamera");
	SceneManager::SetCurrentScene(BuildInSceneName::GAMEPLAY_SCENE);

	RestoreLooseValues();
	main->SavePlayerDataToLocalData(mainRecord);
	map->SavePlayerDataToLocalData(mapRecord);
	main->SaveDailyTaskToLocalData(tasks);
	if (!quests.is_null())
		main->SaveQuestDataToLocalData(quests);
	main->SaveTutorialDataToLocalData(mainTutorial);
	map->SaveTutorialDataToLocalData(mapTutorial);
	main->SaveCurrencyData(currencies);
	return true;
}
