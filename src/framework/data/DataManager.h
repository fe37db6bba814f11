// Keeps what the player has: the currencies, and the main board's saved record with an operation for each feature that
// saves in it. Structs of features above come and go as JSON:
//
//	DataManager::Instance()->SaveMineData(id, ToJson(progress));
#pragma once

#include "framework/Manager.h"
#include "framework/currency/CurrencyTimeBaseEnergy.h"
#include "framework/currency/XP.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/CurrencyDataConfig.h"

class DataManager : public Manager<DataManager>, public BoardRecord {
public:
	DataManager();

	// They are there before and after the manager, so that no view has to ask. Keys and starting values come from
	// content/currencies.json.
	static Currency& Coin();
	static Currency& Gems();
	static Currency& Keys();
	static CurrencyTimeBaseEnergy& Energy();
	static ::XP& XP();
	static PlayerLevel& Level();

	// Shows the tools for developers.
	static inline bool developmentBuild = false;
	// Without it the tutorial counts as played. The game itself switches it on; most tests begin behind it.
	static inline bool startTutorial = false;

	void OnCreate() override;
	void OnDestroy() override;

	// ---- Buildings. What is saved of them is theirs; null if there is nothing. ----

	const Json& GetMineData(int mineId) const { return GetEntry("mineData", std::to_string(mineId)); }
	void SaveMineData(int mineId, Json values) { SaveEntry("mineData", std::to_string(mineId), std::move(values)); }
	void RemoveMineData(int mineId) { RemoveEntry("mineData", std::to_string(mineId)); }
	const Json& GetCastleData(int castleId) const { return GetEntry("castleData", std::to_string(castleId)); }
	void SaveCastleData(int castleId, Json values) { SaveEntry("castleData", std::to_string(castleId), std::move(values)); }
	void RemoveCastleData(int castleId) { RemoveEntry("castleData", std::to_string(castleId)); }

	// ---- Texts of features ----

	std::string GetPiggyBankData() const { return GetText("piggyBankData"); }
	void SavePiggyBankData(const std::string& text) { SaveSection("piggyBankData", text); }
	std::string GetExtraWorkerData() const { return GetText("extraWorkerData"); }
	void SaveExtraWorkerData(const std::string& text) { SaveSection("extraWorkerData", text); }
	std::string GetIAPData() const { return GetText("iapOfferDataConfig"); }
	void SaveIAPData(const std::string& text) { SaveSection("iapOfferDataConfig", text); }
	// Rewards that wait for another board.
	std::string GetOtherGameSaveReward() const { return GetText("otherGameSaveRewardBubble"); }
	void SaveOtherGameSaveReward(const std::string& text) { SaveSection("otherGameSaveRewardBubble", text); }

	// The seasons that the player has a record of.
	std::vector<std::string> GetSeasonalEventItemIds() const;

	// ---- Records that lie beside the main one, as they are on the device ----

	// Null if there is none.
	Json GetLocalSaveQuestData() const;
	void SaveQuestDataToLocalData(const Json& quests) const;
	void RemoveLocalQuestData() const;
	// {"taskData": ..., "dailyTaskDataConfig": ...}
	Json GetLocalSavedDailyTaskData() const;
	void SaveDailyTaskToLocalData(const Json& tasks) const;
	// The list of tasks stays.
	void RemoveLocalDailyTaskData() const;
	CurrencyDataConfig GetCurrencyData() const;
	// From the account's copy. Whoever listened to the currencies is dropped: the game restarts after it.
	void SaveCurrencyData(const CurrencyDataConfig& data) const;

	bool IsCutScenePlayed() const;
	void SetCutScenePlayed(bool played) const;

	// Wipes everything on the device.
	void ClearAllDataAndRestartGame();
};
