// Asks whether to leave the game; the back key opens it.
#pragma once

#include "framework/views/PopupView.h"

class QuitView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	// Title and message are terms to translate. The view stays open while yesAction does its work.
	void Show(const std::string& title, const std::string& infoMessage, std::function<void()> yesAction);

private:
	void OnYesButtonClick();

	Label* infoMessageText = nullptr;
	std::function<void()> yesAction;
};
