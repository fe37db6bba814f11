#include "engine/store/ContentFile.h"

#include "engine/core/ContentFolder.h"
#include "engine/core/Log.h"

#include <fstream>
#include <sstream>

ContentFile::ContentFile(std::string fileName) : name(std::move(fileName)) {
	std::ifstream file(ContentFolder() / name, std::ios::binary);
	std::ostringstream text;
	if (!file || !(text << file.rdbuf())) {
		Mistake("the file is missing or empty");
		return;
	}
	std::string error;
	json = ParseJson(text.view(), &error);
	if (!json)
		Mistake(error);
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
	Mistakes().push_back(name + ": " + text);
	LogError("{}", Mistakes().back());
}
