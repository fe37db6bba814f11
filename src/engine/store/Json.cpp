/*
 * Holds what reading and writing JSON needs beyond the templates, which pass records and enums in
 * as plain lists of fields and values. ParseJson turns text into a value, ReadJsonRecord hands
 * each member to the read function of its field, and the enum and number functions decide what
 * fits. Misfits are reported by return value, and in words as well if a JsonProblems is given. Its
 * place is extended while a member is read, so nested messages name the full path.
 */
#include "engine/store/Json.h"

#include "engine/core/Log.h"
#include "engine/core/Utf8.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fmt/format.h>

// Copying and writing go as deep as the value does, so a damaged text must not bring the stack to its end.
static bool IsTooDeep(std::string_view text) {
	static constexpr int deepest = 200;
	bool isInText = false;
	int depth = 0;
	for (size_t i = 0; i < text.size(); ++i) {
		const char letter = text[i];
		// Brackets inside texts don't count. A backslash there skips the letter after it, so an
		// escaped quote doesn't end the text.
		if (letter == '"')
			isInText = !isInText;
		else if (isInText)
			i += letter == '\\';
		else if (letter == '[' || letter == '{')
			++depth;
		else if (letter == ']' || letter == '}')
			--depth;
		// 200 levels pass, the 201st is refused. Whether brackets match is left to the parser.
		if (depth > deepest)
			return true;
	}
	return false;
}

std::optional<Json> ParseJson(std::string_view text, std::string* error) {
	if (IsTooDeep(text)) {
		if (error)
			*error = "it is nested too deeply";
		return {};
	}
	try {
		return Json::parse(text);
	} catch (const Json::exception& exception) {
		if (error) {
			// "[json.exception.parse_error.101] parse error at line 3, column 7: syntax error while ..."
			*error = exception.what();
			if (const size_t place = error->find("at line "); place != std::string::npos)
				error->erase(0, place + 3);
		}
		return {};
	}
}

std::string JsonText(const Json& json) {
	// Invalid UTF-8 is replaced, where dump would throw by default. The -1 puts everything on one
	// line.
	return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

// ---- Problems ----

static std::string Shown(const Json& json) {
	if (json.is_object())
		return "an object";
	if (json.is_array())
		return fmt::format("a list of {}", json.size());
	return std::string(FirstLetters(JsonText(json), 60));
}

void JsonProblems::Note(const std::string& problem) {
	found.push_back(place + (place.empty() ? "" : ": ") + problem);
}

void JsonProblems::Expected(std::string_view what, const Json& instead) {
	Note(fmt::format("expected {}, found {}", what, Shown(instead)));
}

// ---- Records ----

// Members mostly come in the order in which they were written, so the search for each goes on where the last one was.
bool ReadJsonRecord(const Json& json, JsonFieldList list, void* record, JsonProblems* problems) {
	if (!json.is_object()) {
		if (problems)
			problems->Expected("an object", json);
		return false;
	}
	// For fields x, y, z and members x, z: x is found at once and next becomes 1; z is found after
	// one miss, at (1 + 1) % 3 = 2, and next becomes 3, which wraps to x. An unknown member tries
	// the whole list and leaves next where it was.
	size_t next = 0;
	for (auto member = json.begin(); member != json.end(); ++member) {
		const std::string& name = member.key();
		size_t tried = 0;
		while (tried < list.count && name != list.fields[(next + tried) % list.count].name)
			++tried;
		if (tried == list.count) {
			if (problems)
				problems->Note("there is no member \"" + name + "\"");
			continue;
		}
		next += tried;
		const JsonField& field = list.fields[next++ % list.count];
		ReadAtPlace(problems, name, [&] { return field.read(*member, field.at(record), problems); });
	}
	// True even if single members didn't fit: their problems are noted and the rest of the record
	// is still read.
	return true;
}

Json WriteJsonRecord(JsonFieldList list, const void* record) {
	Json json = Json::object();
	// An ordered object is a vector of pairs. Appending to it directly saves the search for an
	// existing key that json[name] makes, so the names in the list must differ.
	auto& members = json.get_ref<Json::object_t&>();
	members.reserve(list.count);
	for (size_t i = 0; i < list.count; ++i) {
		const JsonField& field = list.fields[i];
		// The one way from a record to its field serves reading and writing; nothing is changed here.
		members.push_back({field.name, field.write(field.at(const_cast<void*>(record)))});
	}
	return json;
}

// ---- Enums and numbers ----

static bool IsEnumValue(EnumValueList list, long long value) {
	// Without known names, whatever an int can hold is accepted.
	if (list.count == 0)
		return value == int(value);
	const EnumValue* end = list.values + list.count;
	return std::any_of(list.values, end, [&](const EnumValue& known) { return known.value == value; });
}

std::optional<long long> FindEnumValue(EnumValueList list, std::string_view name) {
	for (size_t i = 0; i < list.count; ++i)
		if (name == list.values[i].name)
			return list.values[i].value;
	// Keys may also hold the number as text, which is what FindEnumName writes for a value without
	// a name.
	const std::optional<long long> number = IntegerFromText(name);
	return number && IsEnumValue(list, *number) ? number : std::nullopt;
}

std::string FindEnumName(EnumValueList list, long long value) {
	if (list.count == 0)
		LogError("An enum is written as text, but ENUM_NAMES doesn't know it");
	for (size_t i = 0; i < list.count; ++i)
		if (value == list.values[i].value)
			return list.values[i].name;
	return std::to_string(value);
}

std::string EnumChoice(EnumValueList list) {
	std::string names;
	for (size_t i = 0; i < list.count; ++i)
		names.append(i ? ", " : "one of ").append(list.values[i].name);
	return names.empty() ? "a whole number" : names;
}

bool ReadJsonEnum(const Json& json, EnumValueList list, long long& value, JsonProblems* problems) {
	std::optional<long long> found;
	if (json.is_string())
		found = FindEnumValue(list, json.get_ref<const std::string&>());
	else if (json.is_number_integer() && IsEnumValue(list, json.get<long long>()))
		found = json.get<long long>();
	// value is touched only on success, so the caller's stays as it was.
	if (found) {
		value = *found;
		return true;
	}
	if (problems)
		problems->Expected(EnumChoice(list), json);
	return false;
}

bool ReadJsonInteger(const Json& json, long long lowest, unsigned long long highest, long long& value,
					 JsonProblems* problems) {
	bool fits = false;
	// Parsed numbers without a minus are unsigned, so only the upper bound is tested. Above the
	// range of long long the value wraps, and the caller's cast to an unsigned 64-bit type turns
	// it back. value may be set even when the number doesn't fit, so the result must be checked
	// first.
	if (json.is_number_unsigned()) {
		fits = json.get<unsigned long long>() <= highest;
		value = json.get<long long>();
	} else if (json.is_number_integer()) {
		value = json.get<long long>();
		fits = value >= lowest;
	} else if (json.is_number_float()) {
		// Other writers turn 5 into 5.0.
		const double number = json.get<double>();
		// Below 9e15 a double holds whole numbers exactly, which makes the conversion exact. 5.0
		// fits, 5.5 does not.
		fits = std::abs(number) < 9e15 && number == std::floor(number) && number >= double(lowest) &&
			   number <= double(highest);
		value = fits ? static_cast<long long>(number) : 0;
	}
	if (!fits && problems)
		problems->Expected(json.is_number_integer() ? fmt::format("a whole number from {} to {}", lowest, highest)
													: "a whole number",
						   json);
	return fits;
}

std::optional<long long> IntegerFromText(std::string_view text) {
	long long number = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The whole text must be the number: "12a", " 12" and an empty text are refused, and so is a
	// number too large for long long.
	if (error != std::errc() || end != text.data() + text.size())
		return {};
	return number;
}

double ShortNumber(float value) {
	// JSON has no way to write infinity or NaN.
	if (!std::isfinite(value))
		return 0;
	// to_chars gives the shortest text that reads back as the same float, and strtod makes the
	// double nearest to that text. One byte is kept free for the closing zero, which to_chars
	// doesn't write.
	char text[32];
	*std::to_chars(text, text + sizeof text - 1, value).ptr = 0;
	return std::strtod(text, nullptr);
}
