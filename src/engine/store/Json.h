// Records as JSON. A plain struct names its fields once and can then be saved, read back, and read from content:
//
//	struct CellConfig {
//		bool isCellLock = false;
//		int healCount = 3;
//		std::vector<ItemData> itemData;
//	};
//	JSON_FIELDS(CellConfig, isCellLock, healCount, itemData)
//
//	enum class Tool { Axe, Spade };
//	ENUM_NAMES(Tool, Axe, Spade)
//
//	std::string text = ToText(config);
//	config = FromText<CellConfig>(text);
//
// Members are written in the order of the list, which may name fields of a base as well. Reading never throws: where a
// member is missing or of another type, the field keeps the value that it has. Fields can be numbers, bool,
// std::string, enums, DateTime, such structs, Json itself, and lists, sets, maps, optionals of all these. Map keys are
// texts, whole numbers or enum names. Enums are written as numbers, or as names where they are keys, and read from
// both. Another type can join with to_json and from_json, as DateTime does; its from_json must not throw.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Vec.h"
#include "engine/store/OrderedMap.h"

#include <nlohmann/json.hpp>

#include <array>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

using Json = nlohmann::ordered_json;

// ---- Use ----

template <class T> Json ToJson(const T& value);
// Keeps what value holds where the JSON says nothing fitting; false if nothing fitted at all.
template <class T> bool FromJson(const Json& json, T& value);
template <class T> T FromJson(const Json& json) {
	T value{};
	FromJson(json, value);
	return value;
}
// One member of a JSON object, or the fallback.
template <class T> T Member(const Json& object, std::string_view name, T fallback = T()) {
	if (const auto found = object.find(name); found != object.end())
		FromJson(*found, fallback);
	return fallback;
}

// Empty if the text is no JSON; error then tells line, column and what was wrong.
std::optional<Json> ParseJson(std::string_view text, std::string* error = nullptr);
std::string JsonText(const Json& json);

template <class T> std::string ToText(const T& value) {
	return JsonText(ToJson(value));
}
// The fallback if the text is no JSON.
template <class T> T FromText(std::string_view text, T fallback = T()) {
	if (const std::optional<Json> json = ParseJson(text))
		FromJson(*json, fallback);
	return fallback;
}

// The enum's names, as ENUM_NAMES gave them.
template <class E> std::string EnumName(E value);
template <class E> std::optional<E> EnumNamed(std::string_view name);

// ---- How it works ----

// What did not fit while reading, each with its place: "areas[3].cells: expected a list, found text". Content is read
// with one, saved records without.
struct JsonProblems {
	std::string place;
	std::vector<std::string> found;

	void Expected(std::string_view what, const Json& instead);
	void Note(const std::string& problem);
};

struct JsonField {
	const char* name;
	void* (*at)(void* record);
	bool (*read)(const Json&, void* field, JsonProblems*);
	Json (*write)(const void* field);
};
struct JsonFieldList {
	const JsonField* fields;
	size_t count;
};
bool ReadJsonRecord(const Json& json, JsonFieldList list, void* record, JsonProblems* problems);
Json WriteJsonRecord(JsonFieldList list, const void* record);

struct EnumValue {
	long long value;
	const char* name;
};
struct EnumValueList {
	const EnumValue* values;
	size_t count;
};
std::optional<long long> FindEnumValue(EnumValueList list, std::string_view name);
std::string FindEnumName(EnumValueList list, long long value);
// "one of Axe, Spade"
std::string EnumChoice(EnumValueList list);
bool ReadJsonEnum(const Json& json, EnumValueList list, long long& value, JsonProblems* problems);
bool ReadJsonInteger(const Json& json, long long lowest, unsigned long long highest, long long& value,
					 JsonProblems* problems);
std::optional<long long> IntegerFromText(std::string_view text);
// Written as 0.1, not as 0.10000000149011612.
double ShortNumber(float value);

// Specialised by JSON_FIELDS and ENUM_NAMES.
template <class T> struct JsonRecord {};
template <class E> struct EnumNames {
	static EnumValueList List() { return {nullptr, 0}; }
};

template <class T>
concept IsJsonRecord = requires {
	JsonRecord<T>::List();
};
template <class T>
concept IsJsonMap = requires {
	typename T::key_type;
	typename T::mapped_type;
};
template <class T>
concept IsJsonSet = requires {
	typename T::key_type;
}
&&!IsJsonMap<T>;
template <class T> constexpr bool isStdVector = false;
template <class T> constexpr bool isStdVector<std::vector<T>> = true;
template <class T> constexpr bool isStdArray = false;
template <class T, size_t N> constexpr bool isStdArray<std::array<T, N>> = true;
template <class T> constexpr bool isStdOptional = false;
template <class T> constexpr bool isStdOptional<std::optional<T>> = true;

template <class Key> std::string JsonKey(const Key& key) {
	if constexpr (std::is_enum_v<Key>)
		return EnumName(key);
	else if constexpr (std::is_integral_v<Key>)
		return std::to_string(key);
	else
		return key;
}

template <class Key> std::optional<Key> JsonKeyFrom(const std::string& text) {
	if constexpr (std::is_enum_v<Key>) {
		return EnumNamed<Key>(text);
	} else if constexpr (std::is_integral_v<Key>) {
		const std::optional<long long> number = IntegerFromText(text);
		return number && std::in_range<Key>(*number) ? std::optional(Key(*number)) : std::nullopt;
	} else {
		return text;
	}
}

// Runs read with the place named in problems, if there are any to name.
template <class Name, class Read> bool ReadAtPlace(JsonProblems* problems, const Name& name, Read&& read) {
	if (!problems)
		return read();
	const size_t before = problems->place.size();
	if constexpr (std::is_integral_v<Name>)
		problems->place.append("[").append(std::to_string(name)).append("]");
	else
		problems->place.append(before ? "." : "").append(name);
	const bool fitted = read();
	problems->place.resize(before);
	return fitted;
}

template <class T> bool ReadJson(const Json& json, void* target, JsonProblems* problems) {
	T& value = *static_cast<T*>(target);
	const auto expected = [&](const char* what) {
		if (problems)
			problems->Expected(what, json);
		return false;
	};

	if constexpr (std::is_same_v<T, Json>) {
		value = json;
	} else if constexpr (std::is_same_v<T, bool>) {
		if (!json.is_boolean())
			return expected("true or false");
		value = json.get<bool>();
	} else if constexpr (std::is_enum_v<T>) {
		long long number = 0;
		if (!ReadJsonEnum(json, EnumNames<T>::List(), number, problems))
			return false;
		value = T(number);
	} else if constexpr (std::is_integral_v<T>) {
		long long number = 0;
		if (!ReadJsonInteger(json, std::numeric_limits<T>::min(), std::numeric_limits<T>::max(), number, problems))
			return false;
		value = T(number);
	} else if constexpr (std::is_floating_point_v<T>) {
		if (!json.is_number())
			return expected("a number");
		value = json.get<T>();
	} else if constexpr (std::is_same_v<T, std::string>) {
		if (!json.is_string())
			return expected("a text");
		value = json.get_ref<const std::string&>();
	} else if constexpr (std::is_same_v<T, DateTime>) {
		if (!json.is_string())
			return expected("a date");
		from_json(json, value);
		if (problems && !value.IsSet())
			return expected("a date like 2026-05-09T08:30:00");
	} else if constexpr (IsJsonRecord<T>) {
		return ReadJsonRecord(json, JsonRecord<T>::List(), &value, problems);
	} else if constexpr (isStdOptional<T>) {
		if (json.is_null()) {
			value.reset();
			return true;
		}
		typename T::value_type inner{};
		if (!ReadJson<typename T::value_type>(json, &inner, problems))
			return false;
		value = std::move(inner);
	} else if constexpr (isStdArray<T>) {
		if (!json.is_array() || (problems && json.size() != value.size()))
			return expected(("a list of " + std::to_string(value.size())).c_str());
		for (size_t i = 0; i < std::min(json.size(), value.size()); ++i)
			ReadAtPlace(problems, i, [&] { return ReadJson<typename T::value_type>(json[i], &value[i], problems); });
	} else if constexpr (isStdVector<T> || IsJsonSet<T>) {
		if (!json.is_array())
			return expected("a list");
		value.clear();
		for (size_t i = 0; i < json.size(); ++i) {
			typename T::value_type element{};
			ReadAtPlace(problems, i, [&] { return ReadJson<typename T::value_type>(json[i], &element, problems); });
			value.insert(value.end(), std::move(element));
		}
	} else if constexpr (IsJsonMap<T>) {
		if (!json.is_object())
			return expected("an object");
		value.clear();
		for (const auto& [name, member] : json.items()) {
			ReadAtPlace(problems, name, [&, &name = name, &member = member] {
				const auto key = JsonKeyFrom<typename T::key_type>(name);
				if (!key) {
					if (problems)
						problems->Note("expected " + EnumChoice(EnumNames<typename T::key_type>::List()) + " as name");
					return false;
				}
				return ReadJson<typename T::mapped_type>(member, &value[*key], problems);
			});
		}
	} else {
		from_json(json, value);
	}
	return true;
}

template <class T> Json WriteJson(const void* source) {
	const T& value = *static_cast<const T*>(source);
	if constexpr (std::is_same_v<T, Json>) {
		return value;
	} else if constexpr (std::is_enum_v<T>) {
		return static_cast<long long>(value);
	} else if constexpr (std::is_same_v<T, float>) {
		return ShortNumber(value);
	} else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
		return value;
	} else if constexpr (IsJsonRecord<T>) {
		return WriteJsonRecord(JsonRecord<T>::List(), &value);
	} else if constexpr (isStdOptional<T>) {
		return value ? WriteJson<typename T::value_type>(&*value) : Json();
	} else if constexpr (IsJsonMap<T>) {
		Json json = Json::object();
		for (const auto& [key, member] : value)
			json[JsonKey(key)] = WriteJson<typename T::mapped_type>(&member);
		return json;
	} else if constexpr (isStdVector<T> || isStdArray<T> || IsJsonSet<T>) {
		Json json = Json::array();
		for (const typename T::value_type& element : value)
			json.push_back(WriteJson<typename T::value_type>(&element));
		return json;
	} else {
		Json json;
		to_json(json, value);
		return json;
	}
}

template <class T> Json ToJson(const T& value) {
	return WriteJson<T>(&value);
}
template <class T> bool FromJson(const Json& json, T& value) {
	return ReadJson<T>(json, &value, nullptr);
}
template <class E> std::string EnumName(E value) {
	return FindEnumName(EnumNames<E>::List(), static_cast<long long>(value));
}
template <class E> std::optional<E> EnumNamed(std::string_view name) {
	const std::optional<long long> value = FindEnumValue(EnumNames<E>::List(), name);
	return value ? std::optional(E(*value)) : std::nullopt;
}

template <class Record, auto member> constexpr JsonField MakeJsonField(const char* name) {
	using Field = std::remove_reference_t<decltype(std::declval<Record&>().*member)>;
	return {name, [](void* record) -> void* { return &(static_cast<Record*>(record)->*member); }, &ReadJson<Field>,
			&WriteJson<Field>};
}

// Applies one(type, name) to each name.
#define JSON_EACH(one, type, ...) __VA_OPT__(JSON_SCAN(JSON_STEP(one, type, __VA_ARGS__)))
#define JSON_STEP(one, type, name, ...) one(type, name) __VA_OPT__(JSON_AGAIN JSON_PARENS(one, type, __VA_ARGS__))
#define JSON_AGAIN() JSON_STEP
#define JSON_PARENS ()
#define JSON_SCAN(...) JSON_SCAN1(JSON_SCAN1(JSON_SCAN1(JSON_SCAN1(__VA_ARGS__))))
#define JSON_SCAN1(...) JSON_SCAN2(JSON_SCAN2(JSON_SCAN2(JSON_SCAN2(__VA_ARGS__))))
#define JSON_SCAN2(...) JSON_SCAN3(JSON_SCAN3(JSON_SCAN3(JSON_SCAN3(__VA_ARGS__))))
#define JSON_SCAN3(...) __VA_ARGS__

#define JSON_FIELD(type, name) MakeJsonField<type, &type::name>(#name),
// A template, so that only files that read or write the record compile how that is done.
#define JSON_FIELDS(type, ...)                                                                                         \
	template <> struct JsonRecord<type> {                                                                              \
		template <class Record = type> static JsonFieldList List() {                                                   \
			static constexpr JsonField fields[] = {JSON_EACH(JSON_FIELD, Record, __VA_ARGS__)};                        \
			return {fields, std::size(fields)};                                                                        \
		}                                                                                                              \
	};

#define ENUM_NAME(type, name) EnumValue{static_cast<long long>(type::name), #name},
#define ENUM_NAMES(type, ...)                                                                                          \
	template <> struct EnumNames<type> {                                                                               \
		static EnumValueList List() {                                                                                  \
			static constexpr EnumValue values[] = {JSON_EACH(ENUM_NAME, type, __VA_ARGS__)};                           \
			return {values, std::size(values)};                                                                        \
		}                                                                                                              \
	};

JSON_FIELDS(Vec2, x, y)
JSON_FIELDS(Vec3, x, y, z)
