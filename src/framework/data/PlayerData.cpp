/*
 * Holds a record as sections in memory and converts it from and to JSON text. A section is laid
 * out for each rule with its empty value; reading then fills in what the text offers and reports
 * whether something was unusable. Change, Set, SetCell and SetArea drop the cached text of what
 * they touch, and ToText builds just those pieces anew and joins them with the rest. A change that
 * goes round these methods can therefore be missing from the saved text.
 */
#include "framework/data/PlayerData.h"

// Get returns a reference, so an unknown section needs a lasting null to point to.
static const Json nothing;

static bool IsSameKind(const Json& value, const DataSection& rule, const Json& empty) {
	if (rule.form == DataSection::Text)
		return value.is_string() || value.is_null();
	// The JSON type differs between signed and unsigned integers, so comparing types could refuse
	// an int where "0" was parsed. This test takes both and still refuses 1.5.
	return empty.is_number() ? value.is_number_integer() : value.type() == empty.type();
}

// Sections keep pointers to their rules, so the table must outlive the record and must not be
// moved or grown.
PlayerData::PlayerData(const DataSections& rules) {
	for (const DataSection& rule : rules)
		sections.push_back({rule.field, &rule, Json::parse(rule.empty), {}, {}});
}

PlayerData::PlayerData(const DataSections& rules, const std::string& text, bool& isDamaged) : PlayerData(rules) {
	isDamaged = false;
	if (text.empty())
		return;
	const std::optional<Json> record = ParseJson(text);
	if (!record || !record->is_object()) {
		isDamaged = true;
		return;
	}
	for (const auto& [name, value] : record->items()) {
		Section* section = Find(name);
		if (!section) {
			// A name without a rule is carried along and written back by ToText, so it survives a
			// load and a save.
			sections.push_back({name, nullptr, value, {}, {}});
		} else if (value.is_null()) {
			// Null leaves the rule's empty value in place and doesn't count as damage.
			continue;
		} else if (!section->rule->HasCells()) {
			isDamaged |= !Set(name, value);
		} else if (!value.is_object()) {
			isDamaged = true;
		} else {
			for (const auto& [id, cells] : value.items()) {
				const std::optional<int> areaId = JsonKeyFrom<int>(id);
				// The id is checked first, so a bad one creates no area. Reading goes on after a
				// failure, and the areas and cells that are sound are kept.
				isDamaged |= !areaId || !ReadCells(section->areas[*areaId], cells);
			}
		}
	}
}

const PlayerData::Section* PlayerData::Find(std::string_view field) const {
	for (const Section& section : sections)
		if (section.name == field)
			return &section;
	return nullptr;
}

PlayerData::Section* PlayerData::Find(std::string_view field) {
	return const_cast<Section*>(std::as_const(*this).Find(field));
}

const Json& PlayerData::Get(std::string_view field) const {
	const Section* section = Find(field);
	return section ? section->value : nothing;
}

Json* PlayerData::Change(std::string_view field) {
	Section* section = Find(field);
	if (!section)
		return nullptr;
	// The text is dropped before the caller makes its change, so the pointer should be used at
	// once: after a ToText in between, the change would go unnoticed.
	section->text.clear();
	return &section->value;
}

bool PlayerData::Set(std::string_view field, Json value) {
	Section* section = Find(field);
	// The kind is compared with the value held now, which begins as the rule's empty one.
	if (!section || !section->rule || section->rule->HasCells() || !IsSameKind(value, *section->rule, section->value))
		return false;
	section->value = std::move(value);
	section->text.clear();
	return true;
}

// ---- Cells ----

std::shared_ptr<CellConfig> PlayerData::GetCell(std::string_view field, int areaId, int cellId) const {
	const Section* section = Find(field);
	if (!section)
		return nullptr;
	const auto area = section->areas.find(areaId);
	if (area == section->areas.end())
		return nullptr;
	const auto cell = area->second.cells.find(cellId);
	return cell == area->second.cells.end() ? nullptr : cell->second.config;
}

void PlayerData::SetCell(std::string_view field, int areaId, int cellId, const std::shared_ptr<CellConfig>& config) {
	Section* section = Find(field);
	if (!section || !config)
		return;
	Area& area = section->areas[areaId];
	// The area's text contains the cell's, so both are dropped; the neighbours keep theirs.
	area.text.clear();
	area.cells[cellId] = {config, {}};
}

bool PlayerData::SetArea(std::string_view field, int areaId, const Json& cells) {
	Section* section = Find(field);
	Area area;
	// Reads into an area of its own, so that cells with a fault leave the present area as it was.
	// Loading is more lenient and keeps the readable part.
	if (!section || !ReadCells(area, cells))
		return false;
	section->areas[areaId] = std::move(area);
	return true;
}

std::vector<int> PlayerData::AreaIds(std::string_view field) const {
	std::vector<int> ids;
	if (const Section* section = Find(field))
		for (const auto& [id, area] : section->areas)
			ids.push_back(id);
	return ids;
}

std::string PlayerData::AreaText(std::string_view field, int areaId) const {
	const Section* section = Find(field);
	if (!section)
		return {};
	const auto area = section->areas.find(areaId);
	return area == section->areas.end() ? std::string() : TextOf(*section, area->second);
}

// Reads what it can, and answers whether that was all.
bool PlayerData::ReadCells(Area& area, const Json& cells) {
	if (!cells.is_object())
		return false;
	bool isWhole = true;
	for (const auto& [id, saved] : cells.items()) {
		const std::optional<int> cellId = JsonKeyFrom<int>(id);
		if (!cellId || !saved.is_object()) {
			isWhole = false;
			continue;
		}
		const auto config = std::make_shared<CellConfig>(FromJson<CellConfig>(saved));
		// The cell is stored before its item is checked: an item without a readable "ItemID" marks
		// the area as not whole, but isn't thrown away.
		area.cells[*cellId].config = config;
		int itemId = 0;
		isWhole &= config->itemData.is_null() || FromJson(Member<Json>(config->itemData, "ItemID"), itemId);
	}
	return isWhole;
}

// ---- Text ----

// Appends {"id":text,...} with the text that textOf gives for each entry.
template <class Map, class TextOf> static void AppendObject(std::string& out, const Map& map, const TextOf& textOf) {
	// The opening brace serves as the first separator: ids 3 and 7 give {"3":...,"7":...}. An
	// empty map never writes it, hence the "{}" at the end.
	char separator = '{';
	for (const auto& [id, entry] : map) {
		out += separator;
		out.append("\"").append(std::to_string(id)).append("\":").append(textOf(entry));
		separator = ',';
	}
	out.append(map.empty() ? "{}" : "}");
}

const std::string& PlayerData::TextOf(const Section& section, const Area& area) {
	// An empty text means that it must be built, which is unambiguous because even an area without
	// cells gives "{}". After one cell has changed, only that cell is converted again, and the
	// area is joined from cached texts.
	if (area.text.empty())
		AppendObject(area.text, area.cells, [&](const Cell& cell) -> const std::string& {
			if (cell.text.empty()) {
				Json saved = ToJson(*cell.config);
				if (section.rule->form == DataSection::PlainCells)
					saved.erase("healCount");
				cell.text = JsonText(saved);
			}
			return cell.text;
		});
	return area.text;
}

std::string PlayerData::ToText() const {
	std::string out;
	// Leaves an eighth of room for growth: after 8000 characters 9000 are reserved, so the string
	// seldom has to move while it is built.
	out.reserve(lastLength + lastLength / 8);
	char separator = '{';
	for (const Section& section : sections) {
		out += separator;
		out.append(JsonText(section.name)).append(":");
		separator = ',';
		if (section.rule && section.rule->HasCells()) {
			AppendObject(out, section.areas, [&](const Area& area) -> const std::string& { return TextOf(section, area); });
			continue;
		}
		if (section.text.empty())
			section.text = JsonText(section.value);
		out += section.text;
	}
	out += '}';
	lastLength = out.size();
	return out;
}
