// The choice of the game's language, one button for each: red for the present one, blue for those that can be chosen,
// grey for those that are not ready yet. Remote configuration decides which are ready.
#pragma once

#include "framework/MergeLocalization.h"
#include "framework/views/PopupView.h"

class LanguageSelectionView : public PopupView {
public:
	std::map<std::string, bool> languageSelectionButtonConfig;

	void Build() override;
	// The action runs once a language was chosen.
	void Show(std::function<void()> action = {}, bool isForceShow = false) override;

private:
	void SetButtons();
	void OnButtonClick(const Language& language);

	std::vector<Button*> buttons;
	std::function<void()> languageSelectAction;
};
