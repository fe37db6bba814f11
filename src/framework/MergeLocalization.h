// The game's texts in the player's language. Texts stand in content/texts.json by category and term, each with one
// translation for each language. The chosen language is kept beside the player's data and survives a new game.
#pragma once

#include <optional>
#include <string>
#include <vector>

class MergeLocalization {
public:
	// Looks for the term as it is ("Toast/Area is Full"), then under each category. None if no category holds it; show the
	// term itself then: GetTranslate(term).value_or(term).
	static std::optional<std::string> GetTranslate(const std::string& term);

	// By their English names, in the order of the table.
	static const std::vector<std::string>& Languages();
	static std::string CurrentLanguage();
	static void SetLanguage(const std::string& language);
	// The language of the device, by its English name if the game speaks it; otherwise its code.
	static std::string SystemLanguage();
};
