/*
 * Finds the text of a term in a table that is read on first use and kept for the whole run.
 * GetTranslate picks the term's translations, then Text picks the language: the current code
 * first, then "en", then the term itself. The current language is worked out anew at each lookup,
 * so a change shows at the next call.
 */
#include "framework/MergeLocalization.h"

#include "engine/store/ContentFile.h"
#include "engine/store/StoredSettings.h"

#include <cstdlib>

using Translations = std::map<std::string, std::string>;

struct TextTable {
	std::vector<Language> languages;
	OrderedMap<std::string, OrderedMap<std::string, Translations>> terms;
};
JSON_FIELDS(TextTable, languages, terms)

static const TextTable& Table() {
	static const TextTable table = ContentFile("texts.json").Read<TextTable>();
	return table;
}

static std::string CurrentCode() {
	const std::string current = MergeLocalization::CurrentLanguage();
	for (const Language& language : Table().languages)
		if (language.name == current)
			return language.code;
	// Reached when the stored name isn't in the table.
	return "en";
}

static std::string Text(const std::string& term, const Translations& translations) {
	for (const std::string& code : {CurrentCode(), std::string("en")})
		if (const auto found = translations.find(code); found != translations.end())
			return found->second;
	return term;
}

std::optional<std::string> MergeLocalization::GetTranslate(const std::string& term) {
	if (const size_t slash = term.find('/'); slash != std::string::npos)
		if (const auto* category = Table().terms.Get(term.substr(0, slash)))
			if (const Translations* found = category->Get(term.substr(slash + 1)))
				return Text(term.substr(slash + 1), *found);
	// Also tried when the part before the slash is no category, so a term may hold a slash itself.
	for (const auto& [name, category] : Table().terms)
		if (const Translations* found = category.Get(term))
			return Text(term, *found);
	return {};
}

const std::vector<Language>& MergeLocalization::Languages() {
	return Table().languages;
}

std::string MergeLocalization::CurrentLanguage() {
	const std::string system = SystemLanguage();
	return StoredSettings::Main().GetString("Language", system.empty() ? "English" : system);
}

void MergeLocalization::SetLanguage(const std::string& name) {
	StoredSettings::Main().SetString("Language", name);
	onLanguageChange();
}

std::string MergeLocalization::SystemLanguage() {
	std::string locale;
	for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
		if (const char* value = std::getenv(variable); value && *value) {
			locale = value;
			break;
		}
	if (locale.empty() || locale.starts_with("C") || locale.starts_with("POSIX"))
		return "English";
	// "de_DE.UTF-8" starts with "de". The first match wins, so a code that begins with another one
	// must stand before it in the table.
	for (const Language& language : Languages())
		if (locale.starts_with(language.code))
			return language.name;
	return {};
}
