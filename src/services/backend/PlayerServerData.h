// Copies the saved records of the main board and the map game to the player's account, as named rows, and back. The
// tables of the records tell which section has which row: a changed section is queued whole, a full copy is made from
// what the device holds, and a restore replaces what the device holds.
#pragma once

#include "engine/core/Ref.h"
#include "framework/data/BoardRecord.h"

class PlayfabManager;

class PlayerServerData : public Tracked {
public:
	// From now on, changed sections are queued while the player is logged in.
	explicit PlayerServerData(PlayfabManager& account);

	// The latest text of every row that waits to be sent or confirmed.
	std::map<std::string, std::string> saveData;
	// Those that the account doesn't have already.
	std::map<std::string, std::string> NextRows();
	// The account has these now.
	void Confirm(const std::map<std::string, std::string>& rows);

	// The row that is removed first: with it, the account holds a whole save. Less is nothing to go on from.
	static constexpr const char* wholeMark = "UnloackArea";
	static bool IsWhole(const std::map<std::string, std::string>& rows) { return rows.contains(wholeMark); }

	// Forced rows are queued also while the game doesn't save on the device.
	void SaveData(const std::string& key, const std::string& text, bool forced = false);
	// The texts of the list's rows: more than one if it is long.
	static std::vector<std::string> GetBubbleSplitData(const Json& list);

	// Queues everything the device holds.
	void PackLocalSaveData();
	// Replaces what the device holds. The running game doesn't notice; it has to restart, with the store sealed until then.
	// If the save isn't whole, or any row can't be read, nothing is changed and the answer is false.
	bool SaveServerDataToLocal();

private:
	void SaveSection(const std::string& row, const PlayerData& record, const DataSection& section, int areaId, bool forced);
	void PackRecord(const BoardRecord& board);
	// What features keep in the store by themselves: a row for each key.
	void PackLooseValues();
	void RestoreLooseValues() const;
	// A list that was longer has left rows in the account; a restore would join them.
	void EmptyRowsFrom(const std::string& prefix, int first, bool forced);
	bool ReadRecord(PlayerData& record, const BoardRecord& board) const;

	PlayfabManager& account;
};
