#include "engine/store/ContentFile.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"

#include <fstream>
#include <sstream>

static std::optional<Json> ReadFile(const std::string& name, std::string& error) {
	std::ifstream file(ContentFolder() / name, std::ios::binary);
	std::ostringstream text;
	if (!file || !(text << file.rdbuf())) {
		error = "the file is missing or empty";
		return {};
	}
	return ParseJson(text.view(), &error);
}

ContentFile::ContentFile(std::string fileName) : name(std::move(fileName)) {
	std::string error;
	json = ReadFile(name, error);
	if (!json) {
		Mistake(error);
		return;
	}

	const std::filesystem::path folder = std::filesystem::path(name).replace_extension();
	std::vector<std::string> found;
	std::error_code none;
	for (const auto& entry : std::filesystem::directory_iterator(ContentFolder() / folder, none))
		if (entry.path().extension() == ".json")
			found.push_back(folder / entry.path().filename());
	std::sort(found.begin(), found.end());
	for (const std::string& part : found)
		AddPart(part);
}

// Objects join, lists follow one another.
static void Join(Json& whole, const Json& part) {
	if (whole.is_object() && part.is_object())
		for (const auto& [key, value] : part.items())
			whole.contains(key) ? Join(whole[key], value) : void(whole[key] = value);
	else if (whole.is_array() && part.is_array())
		whole.insert(whole.end(), part.begin(), part.end());
	else
		whole = part;
}

void ContentFile::AddPart(const std::string& partName) {
	std::string error;
	const std::optional<Json> part = ReadFile(partName, error);
	if (!part) {
		Mistakes().push_back(partName + ": " + error);
		LogError("{}", Mistakes().back());
		return;
	}
	if (part->is_object())
		for (const auto& [key, value] : part->items())
			if (!json->contains(key))
				parts[key] = partName;
	Join(*json, *part);
}

const Json& ContentFile::Root() const {
	static const Json empty;
	return json ? *json : empty;
}

void ContentFile::Expect(bool holds, const std::string& place, const std::string& expected) {
	if (!holds && json)
		Mistake(place + ": expected " + expected);
}

std::vector<std::string>& ContentFile::Mistakes() {
	static std::vector<std::string> mistakes;
	return mistakes;
}

void ContentFile::Mistake(const std::string& text) {
	const auto part = parts.find(text.substr(0, text.find_first_of(".:[")));
	Mistakes().push_back((part == parts.end() ? name : part->second) + ": " + text);
	LogError("{}", Mistakes().back());
}
