/*
 * Translates terms and keeps labels up to date. Show puts a component with the term on the label,
 * and that component looks the term up when it is enabled and again when the language changes.
 */
#include "framework/views/Localized.h"

#include "engine/core/Log.h"
#include "engine/ui/FillIn.h"
#include "engine/ui/Label.h"
#include "framework/MergeLocalization.h"

void Localized::Add(Component& text) {
	// The text the label has now becomes the term, so it must still be the English one.
	Show(text, text.Object().GetComponentInChildren<Label>(true)->Text());
}

void Localized::Show(Component& text, const std::string& term) {
	SceneObject& label = text.Object().GetComponentInChildren<Label>(true)->Object();
	// A label keeps a single component; a second would write its own term over the first.
	if (Localized* shown = label.GetComponent<Localized>()) {
		shown->term = term;
		shown->OnEnable();
	} else {
		label.AddComponent<Localized>(term);
	}
}

std::string Localized::Translate(const std::string& term, std::initializer_list<std::string> values) {
	if (const std::optional<std::string> text = MergeLocalization::GetTranslate(term))
		return FillIn(*text, values);
	// Numbers and pictures need none.
	static std::set<std::string> told;
	// Letters inside tags don't count: "<b>50</b>" has no words and is not reported.
	bool isInTag = false, hasWords = false;
	for (const char letter : term) {
		isInTag = letter == '<' || (isInTag && letter != '>');
		hasWords |= !isInTag && std::isalpha(static_cast<unsigned char>(letter));
	}
	// Each term is reported once, however often it is shown.
	if (hasWords && told.insert(term).second)
		LogError("texts.json: nobody translated \"{}\"", term);
	return FillIn(term, values);
}

void Localized::OnEnable() {
	MergeLocalization::onLanguageChange.Add(this, &Localized::OnEnable);
	GetComponent<Label>()->SetText(Translate(term));
}
