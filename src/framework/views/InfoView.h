// Tells the player something, with an OK button.
#pragma once

#include "framework/views/BaseView.h"

class InfoView : public BaseView {
public:
	using BaseView::Show;
	void Show(std::string title, std::string infoMessage, bool isLocalize, std::function<void()> okAction = {});
};
