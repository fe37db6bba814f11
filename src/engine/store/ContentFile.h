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

	// For settings whose members depend on a kind: checks them as KindSettings has them.
	void CheckSettings(const std::string& kind, const Json& settings, const std::string& place);
	// Notes a mistake unless it holds.
	void Expect(bool holds, const std::string& place, const std::string& expected);

	// What begins with a place, after the name of the file that has it: this one, or the part that brought the place.
	std::string Located(const std::string& text) const;

	// All mistakes met since the game started, in all files. They are logged too.
	static std::vector<std::string>& Mistakes();

private:
	struct Origin {
		std::string file, place;
	};

	void Join(Json& whole, const Json& part, const std::string& partName, const std::string& place);
	void Mistake(const std::string& text);

	std::string name;
	// What parts have brought, by its place in the whole.
	std::map<std::string, Origin> parts;
	std::optional<Json> json;
};
