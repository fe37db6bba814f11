/*
 * Routes a feature's value to one of three homes: a store key of the board, a section of its
 * record, or an entry under FEATURES when the record has no section of that name. Read, Write and
 * Remove make this choice in the same order, so what one of them changes the others must follow.
 */
#include "framework/data/Saved.h"

#include "engine/core/Log.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/SavedRecord.h"

// The section for all that has none of its own.
static const char* const FEATURES = "features";

BoardRecord* SavedPlace::Record() const {
	// Without a board this stays null, and the next call looks again.
	if (!record)
		record = (owner == ofPlayer ? GameMode::OfMainBoard() : GameMode::Current()).record;
	return record;
}

// What isn't JSON is damaged, or a mere text. Whoever reads it knows.
static Json FromSaved(const std::string& text) {
	return text.empty() ? Json() : ParseJson(text).value_or(Json(text));
}

Json SavedPlace::Read() const {
	const BoardRecord* from = Record();
	if (!from)
		return {};
	if (owner == besideBoard)
		return FromSaved(PlayerPrefbsHelper::GetString(from->Key(name)));
	const DataSection* section = from->Section(name);
	if (!section)
		return from->GetEntry(FEATURES, name);
	// A Text section holds its JSON as a string: Write turns the value into text, and here it is
	// parsed back.
	return section->form == DataSection::Text ? FromSaved(from->GetText(name)) : from->GetSection(name);
}

void SavedPlace::Write(Json value) const {
	BoardRecord* to = Record();
	if (!to)
		return LogError("{} was not saved: there is no board", name);
	if (owner == besideBoard)
		return PlayerPrefbsHelper::SetString(to->Key(name), JsonText(value));
	const DataSection* section = to->Section(name);
	if (!section)
		to->SaveEntry(FEATURES, name, std::move(value));
	else
		to->SaveSection(name, section->form == DataSection::Text ? Json(JsonText(value)) : std::move(value));
}

void SavedPlace::Remove() const {
	BoardRecord* from = Record();
	if (!from)
		return;
	if (owner == besideBoard)
		return PlayerPrefbsHelper::DeleteKey(from->Key(name));
	// A section is reset, not removed. The rule's empty text has to be valid JSON, as the result
	// is used without a check.
	if (const DataSection* section = from->Section(name))
		from->SaveSection(name, *ParseJson(section->empty));
	else
		from->RemoveEntry(FEATURES, name);
}

void SavedPlace::SetAside(const Json& value) const {
	// Text that FromSaved couldn't parse arrives as a string and is kept as it was, without the
	// quotes that JsonText would add.
	KeepDamaged(name, value.is_string() ? value.get<std::string>() : JsonText(value));
}
