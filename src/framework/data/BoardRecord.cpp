/*
 * Stands between the features and the store, with a live PlayerData in the middle. Reads are
 * answered from that record. A saving change edits the record, hands it to the store under
 * storeKey through SavePlayerData, and then fires onSectionChange if both the caller and the
 * section's rule ask for it. The constructor makes an empty record, so LoadPlayerData has to run
 * before saved values can be seen. The functions with Local in their names work on the store and
 * leave the live record alone.
 */
#include "framework/data/BoardRecord.h"

#include "engine/core/Log.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/ProgressDamage.h"
#include "framework/data/SavedRecord.h"

BoardRecord::BoardRecord(const DataSections& sections, std::string storeKey, std::string tutorialPrefix,
						 std::string areaSection)
	: storeKey(std::move(storeKey)), tutorialPrefix(std::move(tutorialPrefix)), areaSection(std::move(areaSection)), sections(sections),
	  playerData(std::make_shared<PlayerData>(sections)) {}

// The main board's mode is emptied first, because the current mode then falls back to a copy of
// it. In the other order a record that serves as both would leave its own pointer in the current
// mode.
BoardRecord::~BoardRecord() {
	if (GameMode::OfMainBoard().record == this)
		GameMode::OfMainBoard() = {};
	if (GameMode::Current().record == this)
		GameMode::Current() = GameMode::OfMainBoard();
}

const DataSection* BoardRecord::Section(std::string_view field) const {
	const auto found = std::ranges::find(sections, field, &DataSection::field);
	return found == sections.end() ? nullptr : &*found;
}

void BoardRecord::Queue(std::string_view field, int areaId) {
	if (const DataSection* section = Section(field); section && section->isQueuedOnChange)
		onSectionChange(this, *section, areaId);
}

// Changes a section in place. PlayerData::Change drops the section's cached text, so the edit
// shows up in the next text; listeners are told last, when the record already has the new value.
// An unknown section is logged, and nothing is saved or sent.
template <class Change> void BoardRecord::Edit(std::string_view field, bool queue, const Change& change) {
	Json* section = playerData->Change(field);
	if (!section)
		return LogError("{} has no section {}", storeKey, field);
	change(*section);
	SavePlayerData();
	if (queue)
		Queue(field);
}

// ---- The board ----

std::shared_ptr<CellConfig> BoardRecord::GetCellData(int areaId, int cellId, std::string_view section) const {
	return playerData->GetCell(section, areaId, cellId);
}

void BoardRecord::SaveCellData(int areaId, int cellId, const std::shared_ptr<CellConfig>& config,
							   std::string_view section) {
	// Needed even if the cell has changed its shared config in place: SetCell drops the cached
	// texts of the cell and its area, without which the old text would be written again.
	playerData->SetCell(section, areaId, cellId, config);
	SavePlayerData();
	Queue(section, areaId);
}

bool BoardRecord::IsAreaUnlock(int areaId) const {
	const Json& areas = GetSection(areaSection);
	return std::find(areas.begin(), areas.end(), areaId) != areas.end();
}

void BoardRecord::AddToUnlockArea(int areaId) {
	Edit(areaSection, true, [&](Json& areas) {
		// An area that is open already isn't listed twice, though the record is still saved and
		// queued.
		if (!IsAreaUnlock(areaId))
			areas.push_back(areaId);
	});
}

// ---- Sections by name ----

int BoardRecord::GetInventory(int itemId) const {
	return FromJson<int>(GetEntry("inventory", std::to_string(itemId)));
}

void BoardRecord::AddInventory(int itemId, int count) {
	SaveEntry("inventory", std::to_string(itemId), GetInventory(itemId) + count);
}

void BoardRecord::SaveSection(std::string_view field, Json value) {
	// Refused are unknown names, sections of cells, and values of another kind than the section
	// holds, such as a list for an object. The old value then stays.
	if (!playerData->Set(field, std::move(value)))
		return LogError("{} has no section {} for this kind of value", storeKey, field);
	SavePlayerData();
	Queue(field);
}

std::string BoardRecord::GetText(std::string_view field) const {
	return FromJson<std::string>(GetSection(field));
}

const Json& BoardRecord::GetEntry(std::string_view field, const std::string& key) const {
	// Static, because the caller gets a reference that must outlive this call.
	static const Json none;
	const Json& entries = GetSection(field);
	const auto found = entries.find(key);
	return found == entries.end() ? none : *found;
}

void BoardRecord::SaveEntry(std::string_view field, const std::string& key, Json value, bool queue) {
	Edit(field, queue, [&](Json& entries) { entries[key] = std::move(value); });
}

void BoardRecord::RemoveEntry(std::string_view field, const std::string& key) {
	Edit(field, false, [&](Json& entries) { entries.erase(key); });
}

void BoardRecord::SaveAt(std::string_view field, int index, Json value) {
	Edit(field, true, [&](Json& list) {
		// In a list of 3, index 1 replaces the second entry, while 3 or -1 appends a fourth.
		if (index >= 0 && index < int(list.size()))
			list[index] = std::move(value);
		else
			list.push_back(std::move(value));
	});
}

void BoardRecord::RemoveAt(std::string_view field, int index) {
	Edit(field, true, [&](Json& list) {
		if (index >= 0 && index < int(list.size()))
			list.erase(index);
	});
}

// ---- The whole record ----

void BoardRecord::LoadPlayerData() {
	const std::string text = PlayerPrefbsHelper::GetString(storeKey);
	bool isDamaged = false;
	playerData = std::make_shared<PlayerData>(sections, text, isDamaged);
	if (!isDamaged)
		return;
	// The unreadable text has to be set aside before SavePlayerData below puts the repaired record
	// under the same key.
	KeepDamaged(storeKey, text);
	ProgressDamage::Set(true);
	ProgressDamage::isNews = true;
	SavePlayerData();
}

void BoardRecord::SavePlayerData() {
	// The lambda holds the record itself, not this object. Changes made before the store asks are
	// still included, and a record that LoadPlayerData or SetPlayerDataNull has replaced meanwhile
	// stays alive until it is written.
	PlayerPrefbsHelper::SetString(storeKey, [record = playerData] { return record->ToText(); });
}

std::optional<PlayerData> BoardRecord::GetLocalSavePlayerData() const {
	const std::string text = PlayerPrefbsHelper::GetSavedString(storeKey);
	if (text.empty())
		return std::nullopt;
	// Damage isn't reported here: the caller gets what could be read.
	bool isDamaged = false;
	PlayerData record(sections, text, isDamaged);
	return record;
}

void BoardRecord::SavePlayerDataToLocalData(const PlayerData& record) const {
	PlayerPrefbsHelper::SetString(storeKey, record.ToText());
}

void BoardRecord::SetPlayerDataNull() {
	playerData = std::make_shared<PlayerData>(sections);
}

// ---- The tutorial ----

TutorialServerData BoardRecord::GetLocalSaveTutorialData() const {
	const auto saved = [this](const char* name) { return PlayerPrefbsHelper::GetSavedInt(tutorialPrefix + name); };
	return {saved("TutorialID"), saved("TutorialStep"), saved("TutorialPlayed") == 1, saved("TutorialVersion")};
}

void BoardRecord::SaveTutorialDataToLocalData(const TutorialServerData& data) const {
	PlayerPrefbsHelper::SetInt(tutorialPrefix + "TutorialID", data.tutorialId);
	PlayerPrefbsHelper::SetInt(tutorialPrefix + "TutorialStep", data.tutorialStep);
	PlayerPrefbsHelper::SetInt(tutorialPrefix + "TutorialPlayed", data.isTutorialPlayed);
	PlayerPrefbsHelper::SetInt(tutorialPrefix + "TutorialVersion", data.tutorialVersion);
}

void BoardRecord::RemoveLocalTutorialData() const {
	for (const char* name : {"TutorialID", "TutorialStep", "TutorialPlayed", "TutorialVersion"})
		PlayerPrefbsHelper::DeleteKey(tutorialPrefix + name);
}
