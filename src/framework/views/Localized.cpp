#include "framework/views/Localized.h"

#include "engine/core/Log.h"
#include "engine/ui/Label.h"
#include "framework/MergeLocalization.h"

void Localized::Add(Component& text) {
	Label* label = text.Object().GetComponentInChildren<Label>(true);
	label->Object().AddComponent<Localized>(label->Text());
}

std::string Localized::Translate(const std::string& term) {
	if (const std::optional<std::string> text = MergeLocalization::GetTranslate(term))
		return *text;
	// Numbers and signs need none.
	static std::set<std::string> told;
	if (std::ranges::any_of(term, [](char letter) { return std::isalpha(static_cast<unsigned char>(letter)); }) && told.insert(term).second)
		LogError("texts.json: nobody translated \"{}\"", term);
	return term;
}

void Localized::OnEnable() {
	MergeLocalization::onLanguageChange.Add(this, &Localized::OnEnable);
	GetComponent<Label>()->SetText(Translate(term));
}
