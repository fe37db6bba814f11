// The game's texts in the player's language. They stand in content/texts.json, and in content/texts/ for
// each feature, by category and term:
//
//	"Toast": {
//		"Area is Full": {"de": "Das Gebiet ist voll", "es": "La zona está llena"},
//
// The term itself is the English text unless "en" says otherwise. What a language lacks is shown in English.
#pragma once

#include "engine/core/Signal.h"
#include "engine/store/Json.h"

struct Language {
	// In English, as remote records and saved games name it; its code in texts.json; and as its speakers call it.
	std::string name, code, ownName;
};
JSON_FIELDS(Language, name, code, ownName)

class MergeLocalization {
public:
	// Texts that stay on the screen are to be shown anew.
	static inline Signal<> onLanguageChange;

	// Looks for the term as it is ("Toast/Area is Full"), then under each category. None if no category holds it; show
	// the term itself then: GetTranslate(term).value_or(term).
	static std::optional<std::string> GetTranslate(const std::string& term);

	// In the order of the table.
	static const std::vector<Language>& Languages();
	// By their English names. Until the player has chosen one, it is that of the device, or English.
	static std::string CurrentLanguage();
	static void SetLanguage(const std::string& name);
	// Empty if the game doesn't speak it.
	static std::string SystemLanguage();
};
