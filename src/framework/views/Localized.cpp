#include "framework/views/Localized.h"

#include "engine/ui/Label.h"
#include "framework/MergeLocalization.h"

void Localized::Add(Component& text) {
	Label* label = text.Object().GetComponentInChildren<Label>(true);
	label->Object().AddComponent<Localized>(label->Text());
}

std::string Localized::Translate(const std::string& term) {
	return MergeLocalization::GetTranslate(term).value_or(term);
}

void Localized::OnEnable() {
	MergeLocalization::onLanguageChange.Add(this, &Localized::OnEnable);
	GetComponent<Label>()->SetText(Translate(term));
}
