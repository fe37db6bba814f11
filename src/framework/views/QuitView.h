// Asks whether to leave the game; the back key opens it.
#pragma once

#include "framework/views/BaseView.h"

class QuitView : public BaseView {
public:
	using BaseView::Show;
	// Title and message are terms to translate. The view stays open while yesAction does its work.
	void Show(std::string title, std::string infoMessage, std::function<void()> yesAction);
};
