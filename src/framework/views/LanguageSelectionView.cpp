/*
 * Offers one button for each language and colours it by what remote configuration says. The
 * buttons stand in the same order as MergeLocalization::Languages(), and both SetButtons and
 * OnButtonClick rely on that to get from one to the other. The role of a button is more than its
 * look: a tap reads it to decide whether the language can be chosen.
 */
#include "framework/views/LanguageSelectionView.h"

#include "framework/FirebaseRemoteConfig.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/InfoView.h"
#include "framework/views/ToastMessageView.h"

void LanguageSelectionView::Build() {
	const auto& languages = MergeLocalization::Languages();
	const float rowHeight = Theme::buttonSize.y + Theme::gap;
	BuildPopup(860, 220 + rowHeight * float(languages.size()), "Language").With([&](Ui panel) {
		panel.Column().At(Anchor::Bottom, {0, -Theme::margin}).With([&](Ui column) {
			for (const Language& language : languages)
				buttons.push_back(column.Button(language.ownName, ButtonRole::Disabled)
										  .Size(640, Theme::buttonSize.y)
										  .OnClick(this, [this, &language] { OnButtonClick(language); }));
		});
	});
}

void LanguageSelectionView::Show(std::function<void()> action, bool) {
	PopupView::Show();
	// The present map is handed in as the default and replaced by the result.
	languageSelectionButtonConfig =
			FirebaseRemoteConfig::GetRemoteData("LanguageSelectConfig", languageSelectionButtonConfig);
	languageSelectAction = std::move(action);
	SetButtons();
}

void LanguageSelectionView::SetButtons() {
	const std::string current = MergeLocalization::CurrentLanguage();
	for (size_t i = 0; i < buttons.size(); ++i) {
		const std::string& name = MergeLocalization::Languages()[i].name;
		const auto ready = languageSelectionButtonConfig.find(name);
		// A language without an entry keeps the role it has, which is Disabled from Build on.
		if (ready == languageSelectionButtonConfig.end())
			continue;
		// The present language comes first in this choice, so it is Primary even if its entry says
		// false.
		buttons[i]->role = name == current ? ButtonRole::Primary
						   : ready->second ? ButtonRole::Secondary
										   : ButtonRole::Disabled;
		buttons[i]->Text()->SetStyle(Theme::Text(buttons[i]->role));
	}
}

void LanguageSelectionView::OnButtonClick(const Language& language) {
	// The place in the list follows from the address, so the reference must point into Languages()
	// itself and never to a copy.
	const size_t index = size_t(&language - MergeLocalization::Languages().data());
	if (buttons[index]->role == ButtonRole::Disabled)
		return ToastMessageView::Tell("Language Comming Soon");
	if (language.name == MergeLocalization::CurrentLanguage()) {
		Hide();
		if (languageSelectAction)
			languageSelectAction();
		return;
	}
	MergeLocalization::SetLanguage(language.name);
	SetButtons();
	Hide();
	// The action goes along to the OK button of the message instead of running here.
	if (auto* info = GlobalUIManager::Instance()->GetView<InfoView>())
		info->Show("Language", "Language changed SuccesFully..!!", true, languageSelectAction, true);
}
