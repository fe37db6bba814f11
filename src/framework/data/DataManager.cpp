/*
 * Brings the currencies, the main board's record and the game mode to life in order. OnCreate
 * unseals the store, starts the currencies, loads the record, and then enters itself as main and
 * current mode before it reports that loading is done. OnDestroy ends the currencies, while the
 * BoardRecord destructor takes the record out of the game mode. Quests, daily tasks and currency
 * values move between the store and plain data without passing through the live record.
 */
#include "framework/CrossSceneNotificationManager.h"
#include "framework/data/DataManager.h"

#include "engine/store/StoredSettings.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/SceneManager.h"
#include "framework/currency/CurrencyAssets.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/ProgressDamage.h"
#include "framework/views/BaseView.h"

// Field names and row keys are addresses of saved data, so their spelling must stay: after a
// renaming, the old value would be loaded as an unknown section and the new one would start empty.
// The JSON of a new record also sets the kind of value that SaveSection accepts, for instance
// whole numbers for "0" and objects for "{}". Text sections take a string or null instead.
static const DataSections sections = {
	{"cellData", DataSection::Cells, "{}", "Area-"},
	{"mineData", DataSection::Value, "{}", "Mine"},
	{"castleData", DataSection::Value, "{}", "Castle"},
	{"bubbleData", DataSection::List, "[]", "Bubble-"},
	{"passiveEventData", DataSection::Value, "{}"},
	{"passiveEventPoint", DataSection::Value, "{}"},
	{"otherData", DataSection::Value, "{}"},
	{"otherGameSaveRewardBubble", DataSection::Text, "null"},
	{"seasonalEventCloverData", DataSection::Value, "[]"},
	{"seasonalEventData", DataSection::Value, "{}", "SeasonalEvent"},
	{"unlockArea", DataSection::Value, "[]", "UnloackArea"},
	{"energyShopData", DataSection::Text, "null", "EnergyShop"},
	{"marketData", DataSection::Text, "null", "Market"},
	{"extraWorkerData", DataSection::Text, "null", "ExtraWorkerData"},
	{"iapOfferDataConfig", DataSection::Text, "null", "IapOfferData"},
	{"piggyBankData", DataSection::Text, "null", "PiggyBank"},
	{"leaderboardCurrentLeauge", DataSection::Value, "0", "LeaderboardLeaugeNum"},
	{"leaderBoardServerData", DataSection::Value, R"({"allTimeHighestLeauge":0,"currentRank":0})",
	 "LeaderboardServerSaveData"},
	{"discoveries", DataSection::Value, "{}", "Discoveries"},
	{"inventory", DataSection::Value, "{}", "Inventory"},
	{"features", DataSection::Value, "{}", "Features"},
};

static const char* const QUEST_DATA = "QuestData";
static const char* const DAILY_TASK_DATA_CONFIG = "dailyTaskDataConfig";
static const char* const CURRENT_TASK_DATA = "currentTaskData";

DataManager::DataManager() : BoardRecord(::sections, "PlayerData", "") {}

Currency& DataManager::Coin() { return CurrencyAssets::Get().coin; }
Currency& DataManager::Gems() { return CurrencyAssets::Get().gems; }
Currency& DataManager::Keys() { return CurrencyAssets::Get().keys; }
CurrencyTimeBaseEnergy& DataManager::Energy() { return CurrencyAssets::Get().energy; }
::XP& DataManager::XP() { return CurrencyAssets::Get().xP; }
PlayerLevel& DataManager::Level() { return CurrencyAssets::Get().level; }

void DataManager::OnCreate() {
	Manager::OnCreate();
	// Another instance leaves here, so that the shared currencies aren't started twice and the
	// game mode keeps pointing at the first record.
	if (Instance() != this)
		return;
	// Lifts the seal that ClearAllDataAndRestartGame puts on the store before a restart.
	PlayerPrefbsHelper::Unseal();
	// Energy starts with the main board, which shows what was gained meanwhile.
	for (Currency* currency : {&Coin(), &Gems(), &Keys(), &Level(), static_cast<Currency*>(&XP())})
		currency->Init();
	// A change of energy while another mode is current leaves the saved full time as it is.
	Energy().onCurrencyChange.Add(this, [](int) {
		if (GameMode::Current().kind == GameMode::MainBoard)
			CrossSceneNotificationManager::SaveEnergyFullTime(Energy().FullTime());
	});
	PlayerPrefbsHelper::SetSaveData(true);
	// LoadPlayerData takes a missing record for a new player, not for damage. If a store was set
	// aside and the present one has no record, the loss must therefore be noted here.
	if (!StoredSettings::Main().SetAsidePath().empty() && !PlayerPrefbsHelper::HasKey("PlayerData"))
		ProgressDamage::Set(true);
	LoadPlayerData();
	// Comes after loading, so that whoever asks the mode for its record finds the saved one.
	// startTutorial is copied at this moment; switching it later doesn't change hasTutorial.
	GameMode::Current() = GameMode::OfMainBoard() = {.record = this, .energy = &Energy(), .experience = &XP(), .hasTutorial = startTutorial};
	OnLoadingDone();
}

void DataManager::OnDestroy() {
	// Energy is ended here with the others, although OnCreate leaves its start to the main board.
	if (Instance() == this)
		for (Currency* currency : {&Coin(), &Gems(), &Keys(), &Level(), static_cast<Currency*>(&XP()),
								   static_cast<Currency*>(&Energy())})
			currency->OnDestroy();
	Manager::OnDestroy();
}

// ---- Seasons ----

std::vector<std::string> DataManager::GetSeasonalEventItemIds() const {
	std::vector<std::string> ids;
	for (const auto& [id, record] : GetSection("seasonalEventData").items())
		ids.push_back(id);
	return ids;
}

// ---- Records beside the main one ----

static Json GetSavedJson(const char* key) {
	// Text that can't be parsed gives null, the same as no text.
	return ParseJson(PlayerPrefbsHelper::GetSavedString(key)).value_or(Json());
}

Json DataManager::GetLocalSaveQuestData() const { return GetSavedJson(QUEST_DATA); }
void DataManager::SaveQuestDataToLocalData(const Json& quests) const {
	PlayerPrefbsHelper::SetString(QUEST_DATA, JsonText(quests));
}
void DataManager::RemoveLocalQuestData() const { PlayerPrefbsHelper::DeleteKey(QUEST_DATA); }

Json DataManager::GetLocalSavedDailyTaskData() const {
	Json tasks = GetSavedJson(CURRENT_TASK_DATA), config = GetSavedJson(DAILY_TASK_DATA_CONFIG);
	// Both members are objects in the answer: whatever was saved in another form, or not at all,
	// becomes {}.
	return {{"taskData", tasks.is_object() ? std::move(tasks) : Json::object()},
			{"dailyTaskDataConfig", config.is_object() ? std::move(config) : Json::object()}};
}

void DataManager::SaveDailyTaskToLocalData(const Json& tasks) const {
	for (const auto& [member, key] : {std::pair("dailyTaskDataConfig", DAILY_TASK_DATA_CONFIG),
									  std::pair("taskData", CURRENT_TASK_DATA)})
		if (const Json value = Member<Json>(tasks, member); !value.is_null())
			PlayerPrefbsHelper::SetString(key, JsonText(value));
}

void DataManager::RemoveLocalDailyTaskData() const { PlayerPrefbsHelper::DeleteKey(DAILY_TASK_DATA_CONFIG); }

CurrencyDataConfig DataManager::GetCurrencyData() const {
	return {
		.coin = Coin().SavedValue(),
		.gems = Gems().SavedValue(),
		.level = Level().SavedValue(),
		.xp = XP().SavedValue(),
		.energy = Energy().SavedValue(),
		.key = Keys().SavedValue(),
		.energyLastUpdateDate = Energy().LastUpdateTimeSaved(),
		.metaXp = MetaDataManager::MetaXP().SavedValue(),
		.metaLevel = MetaDataManager::MetaPlayerLevel().SavedValue(),
	};
}

void DataManager::SaveCurrencyData(const CurrencyDataConfig& data) const {
	const std::pair<Currency&, int> values[] = {
		{Coin(), data.coin},	 {Gems(), data.gems}, {Keys(), data.key},
		{Level(), data.level},	 {XP(), data.xp},	  {MetaDataManager::MetaXP(), data.metaXp},
		{MetaDataManager::MetaPlayerLevel(), data.metaLevel},
	};
	// Listeners go before the value is set, or they would react to the restored number as if it
	// had been earned or spent. Negative numbers from the account become 0.
	for (const auto& [currency, value] : values) {
		currency.RemoveAllCallback();
		currency.SetValue(std::max(value, 0));
	}
	Energy().RemoveAllCallback();
	// Energy is kept out of the list above because its update date has to be set together with the
	// value.
	Energy().SetValue(std::max(data.energy, 0), data.energyLastUpdateDate);
}

bool DataManager::IsCutScenePlayed() const { return PlayerPrefbsHelper::GetInt("CutScenePlayed") == 1; }
void DataManager::SetCutScenePlayed(bool played) const { PlayerPrefbsHelper::SetInt("CutScenePlayed", played); }

void DataManager::ClearAllDataAndRestartGame() {
	// The live record and the currencies are still in memory after the wipe. The store is
	// therefore sealed before views are reset and the restart begins, and it stays so until
	// OnCreate.
	PlayerPrefbsHelper::DeleteAllLocalSaveKey();
	PlayerPrefbsHelper::Seal();
	BaseView::ResetViews();
	if (SceneManager* scenes = SceneManager::Instance())
		scenes->RestartGame();
}
