// A question with up to three coloured buttons. Each call says which, in their order:
//
//	view->Show("Sell", "Sell this tree?", true, {{MessageView::RedButton, "No"},
//		{.buttonType = MessageView::GreenButton, .label = "Yes", .action = [this] { Sell(); }, .gemsCount = 10}});
#pragma once

#include "framework/views/BaseView.h"

class MessageView : public BaseView {
public:
	enum ButtonType { RedButton, GreenButton, BlueButton };

	struct Button {
		ButtonType buttonType = RedButton;
		std::string label;
		std::function<void()> action = {};
		// Paid before the action runs; who has too few is offered gems, and the question stays.
		int gemsCount = 0;
	};

	using BaseView::Show;
	// Title and message are terms to translate, or literal texts. hideAction belongs to the close button.
	void Show(std::string title, std::string message, bool useTerm, std::vector<Button> buttons,
			  std::function<void()> hideAction = {});
};
