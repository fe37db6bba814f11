/*
 * Reads a content file and the parts in the folder of the same name, joins them into one JSON
 * value and turns what doesn't fit into logged messages. The constructor does all the reading.
 * Join notes in parts where the joined places came from, and Located uses this to name the right
 * file when Read, CheckSettings or Expect find a mistake later. Messages end in Tell, whose list
 * is shared by all ContentFile objects.
 */
#include "engine/store/ContentFile.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"
#include "engine/store/KindSettings.h"
#include "engine/store/LaterContent.h"

#include <fstream>
#include <mutex>
#include <sstream>

// A mistake is told once, however often its file is read.
static void Tell(const std::string& mistake) {
	std::vector<std::string>& told = ContentFile::Mistakes();
	if (std::find(told.begin(), told.end(), mistake) != told.end())
		return;
	told.push_back(mistake);
	LogError("{}", mistake);
}

// Finds names that an object has twice: of these, the reader of a whole file sees the last one only.
class TwiceFinder {
public:
	explicit TwiceFinder(const std::string& file) : file(file) {}

	bool null() { return Value(); }
	bool boolean(bool) { return Value(); }
	bool number_integer(Json::number_integer_t) { return Value(); }
	bool number_unsigned(Json::number_unsigned_t) { return Value(); }
	bool number_float(Json::number_float_t, const std::string&) { return Value(); }
	bool string(std::string&) { return Value(); }
	bool binary(Json::binary_t&) { return Value(); }
	bool start_object(size_t) { return Open(false); }
	bool start_array(size_t) { return Open(true); }
	bool end_object() { return Close(); }
	bool end_array() { return Close(); }
	bool parse_error(size_t, const std::string&, const Json::exception&) { return false; }
	bool key(const std::string& name) {
		// Set before the message is made, because Place ends with it: a second "cells" in the
		// fourth area is told as areas[3].cells.
		open.back().last = name;
		if (!open.back().names.insert(name).second)
			Tell(file + ": " + Place() + ": stands there twice");
		return true;
	}

private:
	struct Level {
		bool isList;
		int index = -1;
		std::string last;
		std::set<std::string> names;
	};

	bool Value() {
		if (!open.empty())
			++open.back().index;
		return true;
	}
	bool Open(bool isList) {
		// A list or object is itself an element of what surrounds it, so it counts there before
		// its own level opens. In [[1], [2]] the 2 stands at [1][0].
		Value();
		open.push_back({isList, -1, {}, {}});
		return true;
	}
	bool Close() {
		open.pop_back();
		return true;
	}
	std::string Place() const {
		std::string place;
		for (const Level& level : open)
			place += level.isList ? fmt::format("[{}]", level.index) : (place.empty() ? "" : ".") + level.last;
		return place;
	}

	const std::string& file;
	std::vector<Level> open;
};

// Sounds are read beside the game.
static std::mutex reading;
static std::set<std::string> filesRead;

std::set<std::string> ContentFilesRead() {
	const std::scoped_lock lock(reading);
	return filesRead;
}

static std::optional<Json> ReadFile(const std::string& name) {
	{
		const std::scoped_lock lock(reading);
		filesRead.insert(name);
	}
	std::ifstream file(ContentFolder() / name, std::ios::binary);
	std::ostringstream stream;
	// Inserting an empty buffer makes the stream fail, so an empty file ends here as well.
	if (!file || !(stream << file.rdbuf())) {
		Tell(name + ": the file is missing or empty");
		return {};
	}
	const std::string text = stream.str();
	std::string error;
	std::optional<Json> json = ParseJson(text, &error);
	if (!json) {
		Tell(name + ": " + error);
		return {};
	}
	// The parsed value no longer shows repeated names, so the text is walked a second time to
	// report them.
	TwiceFinder finder(name);
	Json::sax_parse(text, &finder);
	return json;
}

ContentFile::ContentFile(std::string fileName) : name(std::move(fileName)), json(ReadFile(name)) {
	if (!json)
		return;
	const std::filesystem::path folder = std::filesystem::path(name).replace_extension();
	std::vector<std::string> found;
	std::error_code none;
	// With an error code given, a missing folder yields no entries instead of an exception; a file
	// without parts is normal.
	for (const auto& entry : std::filesystem::directory_iterator(ContentFolder() / folder, none))
		if (entry.path().extension() == ".json")
			found.push_back(folder / entry.path().filename());
	// The order of a directory listing is unspecified. Sorting keeps joined lists in the same
	// order wherever the game runs.
	std::sort(found.begin(), found.end());
	for (const std::string& part : found)
		if (const std::optional<Json> read = ReadFile(part))
			Join(*json, *read, part, "");
}

// Objects join, lists follow one another.
void ContentFile::Join(Json& whole, const Json& part, const std::string& partName, const std::string& place) {
	if (whole.is_object() && part.is_object()) {
		for (const auto& [key, value] : part.items()) {
			const std::string inside = place + (place.empty() ? "" : ".") + key;
			if (whole.contains(key)) {
				Join(whole[key], value, partName, inside);
				continue;
			}
			whole[key] = value;
			parts[inside] = {partName, inside};
		}
	} else if (whole.is_array() && part.is_array()) {
		for (size_t i = 0; i < part.size(); ++i) {
			// Noted before push_back, while whole.size() is still the index to come: if areas has
			// 5 elements, the first of the part becomes areas[5] and is traced back to areas[0] in
			// its own file.
			parts[fmt::format("{}[{}]", place, whole.size())] = {partName, fmt::format("{}[{}]", place, i)};
			whole.push_back(part[i]);
		}
	} else {
		Tell(partName + ": " + place + ": stands in " + name + " too");
	}
}

const Json& ContentFile::Root() const {
	static const Json none;
	return json ? *json : none;
}

void ContentFile::CheckSettings(const std::string& kind, const Json& settings, const std::string& place) {
	const KindSettings::Check check = KindSettings::Find(kind);
	if (!check || settings.is_null())
		return;
	JsonProblems problems{place, {}};
	check(settings, problems);
	for (const std::string& problem : problems.found)
		Mistake(problem);
}

void ContentFile::Expect(bool holds, const std::string& place, const std::string& expected) {
	// A file that could not be read has been told already, so the empty values it leaves raise no
	// further mistakes. A leading dot in the place is cut off.
	if (json && !holds)
		Mistake(place.substr(place.starts_with('.')) + (place.empty() ? "expected " : ": expected ") + expected);
}

std::vector<std::string>& ContentFile::Mistakes() {
	static std::vector<std::string> mistakes;
	return mistakes;
}

// The longest noted place that text begins with wins, so a part that added to another part's
// object is still found. The place must be followed by a dot, colon or bracket, or else "castle"
// would claim "castles.levels: ...".
std::string ContentFile::Located(const std::string& text) const {
	const std::pair<const std::string, Origin>* from = nullptr;
	for (const auto& part : parts)
		if (text.starts_with(part.first) && std::string_view(".:[").find(text[part.first.size()]) != std::string_view::npos)
			if (!from || part.first.size() > from->first.size())
				from = &part;
	return from ? from->second.file + ": " + from->second.place + text.substr(from->first.size()) : name + ": " + text;
}

void ContentFile::Mistake(const std::string& text) {
	Tell(Located(text));
}
