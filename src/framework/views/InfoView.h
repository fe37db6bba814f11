// Tells the player something, with an OK button.
#pragma once

#include "framework/views/PopupView.h"

class InfoView : public PopupView {
public:
	InfoView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// Forced, it comes at once, over whatever is open.
	void Show(const std::string& title, const std::string& infoMessage, bool isLocalize, std::function<void()> okAction = {},
			  bool isForceShow = false);
	// What the player has just asked for, over the window in which it was asked.
	static void Answer(const std::string& title, const std::string& infoMessage);

private:
	void OnOKButtonClick();

	Label* infoMessageText = nullptr;
	std::function<void()> okAction;
};
