// Keeps what the player has: the currencies, and the main board's saved record.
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
