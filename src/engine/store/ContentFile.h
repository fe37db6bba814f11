// One file of content/, read into plain structs (see Json.h). Designers edit these files by hand, so each mistake is
// told with file, place and what was expected, a misspelt member too; the game goes on with what it could read.
//
//	ContentFile file("chains.json");
//	auto chains = file.Read<OrderedMap<std::string, ItemChain>>();
//	for (const auto& [name, chain] : chains)
//		file.Expect(!chain.levels.empty(), name + ".levels", "at least one level");
//
// What belongs to one feature may stand in a file of its own: chains/castles.json is read as if its members stood at the
// end of chains.json.
//
// A test reads all content through the game's own loaders and finds Mistakes() empty.
#pragma once

#include "engine/store/Json.h"

#include <map>

class ContentFile {
public:
	// The name is relative to the content folder.
	explicit ContentFile(std::string name);

	// The whole file.
	template <class T> T Read() {
		T value{};
		Read(value);
		return value;
	}
	// Keeps what value holds where the file says nothing.
	template <class T> void Read(T& value) {
		if (!json)
			return;
		JsonProblems problems;
		ReadJson<T>(*json, &value, &problems);
		for (const std::string& problem : problems.found)
			Mistake(problem);
	}
	// For what a struct cannot tell. Empty if the file could not be read.
	const Json& Root() const;

	// Notes a mistake unless it holds.
	void Expect(bool holds, const std::string& place, const std::string& expected);

	// All mistakes met since the game started, in all files. They are logged too.
	static std::vector<std::string>& Mistakes();

private:
	void AddPart(const std::string& partName);
	// In this file, or in the part whose member the place begins with.
	void Mistake(const std::string& text);

	std::string name;
	// Member -> the part that brought it.
	std::map<std::string, std::string> parts;
	std::optional<Json> json;
};
