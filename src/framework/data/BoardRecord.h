// The live saved record of one board, and all that boards have in common: cells, open areas, reward bubbles, stock,
// tutorial. The main board, the islands and the map game each have a data manager that is one; GameMode tells boards
// which. Every Save, Add and Remove is kept at once: the record is written at the end of the frame, and whoever copies it
// to the player's account hears which section changed.
//
// A feature that saves something of its own has a Saved value; see there.
#pragma once

#include "engine/core/Signal.h"
#include "framework/data/DiscoveryCollection.h"
#include "framework/data/PlayerData.h"
#include "framework/data/TutorialServerData.h"

#include <optional>

class BoardRecord {
public:
	virtual ~BoardRecord();
	BoardRecord(const BoardRecord&) = delete;

	// A section changed, in any of the records. For cells, the area's id comes with it.
	static inline Signal<const BoardRecord*, DataSection, int> onSectionChange;

	DiscoveryCollection discovery{*this};

	// ---- The board ----

	// None if the cell was never saved.
	std::shared_ptr<CellConfig> GetCellData(int areaId, int cellId, std::string_view section = "cellData") const;
	void SaveCellData(int areaId, int cellId, const std::shared_ptr<CellConfig>& config, std::string_view section = "cellData");
	bool IsAreaUnlock(int areaId) const;
	void AddToUnlockArea(int areaId);
	const Json& GetAllBubbleData() const { return GetSection("bubbleData"); }
	// An index outside the list appends.
	void SaveBubbleData(int index, Json values) { SaveAt("bubbleData", index, std::move(values)); }
	void RemoveBubbleData(int index) { RemoveAt("bubbleData", index); }

	// ---- What features of all boards save ----

	int GetInventory(int itemId) const;
	void AddInventory(int itemId, int count);

	// Under which this board keeps something beside its record, in the store.
	std::string Key(const std::string& name) const { return tutorialPrefix + name; }

	// ---- Sections by name ----

	// Its rule. None if this record has no such section.
	const DataSection* Section(std::string_view field) const;
	const Json& GetSection(std::string_view field) const { return playerData->Get(field); }
	void SaveSection(std::string_view field, Json value);
	// Empty if nothing was saved.
	std::string GetText(std::string_view field) const;
	// Null if there is no such entry.
	const Json& GetEntry(std::string_view field, const std::string& key) const;
	void SaveEntry(std::string_view field, const std::string& key, Json value, bool queue = true);
	// The account's copy stays as it is until the next change.
	void RemoveEntry(std::string_view field, const std::string& key);
	// An index outside the list appends.
	void SaveAt(std::string_view field, int index, Json value);
	void RemoveAt(std::string_view field, int index);

	// ---- The whole record ----

	void SavePlayerData();
	// What the device holds, which is older than the live record while the write switch is off.
	std::optional<PlayerData> GetLocalSavePlayerData() const;
	// Doesn't touch the live record: the next start reads it.
	void SavePlayerDataToLocalData(const PlayerData& record) const;
	// A new live record; what is saved stays.
	void SetPlayerDataNull();
	const PlayerData& Live() const { return *playerData; }
	const DataSections& Sections() const { return sections; }
	// Where the player's account keeps it; the numbers of lists and areas follow.
	std::string Row(const DataSection& section) const { return section.row ? section.row : Key(section.field); }

	// ---- The tutorial ----

	TutorialServerData GetLocalSaveTutorialData() const;
	void SaveTutorialDataToLocalData(const TutorialServerData& data) const;
	void RemoveLocalTutorialData() const;
	bool IsTutorialComplete() const { return GetLocalSaveTutorialData().isTutorialPlayed; }

protected:
	// The record lies in the store under storeKey; the tutorial's keys begin with tutorialPrefix. One section lists the open
	// areas.
	BoardRecord(const DataSections& sections, std::string storeKey, std::string tutorialPrefix,
				std::string areaSection = "unlockArea");
	// Damaged text is kept in the store under a key of its own, and the game goes on with what could be read.
	void LoadPlayerData();

	std::string storeKey, tutorialPrefix, areaSection;

private:
	void Queue(std::string_view field, int areaId = -1);
	template <class Change> void Edit(std::string_view field, bool queue, const Change& change);

	const DataSections& sections;
	// Shared with the store, which asks for its text at the end of the frame.
	std::shared_ptr<PlayerData> playerData;
};
