/*
 * Builds a ghost button for each name when the object is created and recolours them all on each
 * choice; a choice made earlier is only remembered, and OnCreate carries it out.
 */
#include "engine/ui/Tabs.h"

#include "engine/ui/Ui.h"

void Tabs::OnCreate() {
	Stack::OnCreate();
	for (size_t i = 0; i < names.size(); ++i) {
		Button* tab = Ui(*this).Button(names[i], ButtonRole::Ghost).OnClick(this, [this, i] { Choose(int(i)); });
		// Counts bytes, so an emoji weighs more than a letter. "Shop" gets 60 + 104 = 164; a
		// single letter is raised to 150.
		const float needed = 60 + 26 * float(names[i].size());
		tab->SetSize({width > 0 ? width : std::clamp(needed, 150.f, 380.f), 108});
		tabs.push_back(tab);
	}
	if (chosen >= 0)
		Choose(chosen);
}

void Tabs::Choose(int number) {
	if (number < 0 || number >= int(names.size()))
		return;
	chosen = number;
	// Before it is on the screen for the first time.
	if (tabs.empty())
		return;
	for (int i = 0; i < int(tabs.size()); ++i) {
		tabs[size_t(i)]->role = i == number ? ButtonRole::Primary : ButtonRole::Ghost;
		if (Label* text = tabs[size_t(i)]->Text())
			text->SetStyle(Theme::Text(tabs[size_t(i)]->role));
	}
	onChoose(number);
}
