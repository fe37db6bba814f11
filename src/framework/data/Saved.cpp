#include "framework/data/Saved.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/GameMode.h"
#include "framework/PlayerPrefbsHelper.h"

// The section for all that has none of its own.
static const char* const FEATURES = "features";

BoardRecord* SavedPlace::Record() const {
	if (!record)
		record = (owner == ofPlayer ? GameMode::OfMainBoard() : GameMode::Current()).record;
	return record;
}

Json SavedPlace::Read() const {
	const BoardRecord* from = Record();
	if (!from)
		return {};
	if (owner == besideBoard)
		return ParseJson(PlayerPrefbsHelper::GetString(from->Key(name))).value_or(Json());
	const DataSection* section = from->Section(name);
	if (!section)
		return from->GetEntry(FEATURES, name);
	if (section->form != DataSection::Text)
		return from->GetSection(name);
	const std::string text = from->GetText(name);
	if (text.empty())
		return {};
	const std::optional<Json> json = ParseJson(text);
	return json ? *json : Json(text);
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
	if (const DataSection* section = from->Section(name))
		from->SaveSection(name, *ParseJson(section->empty));
	else
		from->RemoveEntry(FEATURES, name);
}

void SavedPlace::SetAside(const Json& value) const {
	const std::string key = name + "_Damaged_" + Clock::Now().ToText();
	LogError("The saved {} can't be read. It is kept as {}", name, key);
	PlayerPrefbsHelper::SetString(key, value.is_string() ? value.get<std::string>() : JsonText(value));
}
