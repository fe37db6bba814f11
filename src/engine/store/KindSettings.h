// Which members the settings of a kind can have. Most settings are read long after the content was, when a thing of that
// kind is made; so that a misspelt member is told at once, each kind says beforehand how it will read them:
//
//	KindSettings::Register<AreaRequirements>("MainGameAreaUnlocker");
//
// ContentFile::CheckSettings asks for it. Kinds that nobody registered may have any members.
#pragma once

#include "engine/store/Json.h"

#include <map>
#include <string>

class KindSettings {
public:
	using Check = void (*)(const Json& settings, JsonProblems& problems);

	template <class Settings> static void Register(const std::string& kind) {
		Checks()[kind] = [](const Json& settings, JsonProblems& problems) {
			Settings read;
			ReadJson<Settings>(settings, &read, &problems);
		};
	}
	// Null if nobody registered that kind.
	static Check Find(const std::string& kind) {
		const auto found = Checks().find(kind);
		return found == Checks().end() ? nullptr : found->second;
	}

private:
	static std::map<std::string, Check>& Checks() {
		static std::map<std::string, Check> checks;
		return checks;
	}
};
