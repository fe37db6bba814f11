// A question with up to three coloured buttons. Each call says which, in their order:
//
//	view->Show("Sell", "Sell this tree?", true, {{MessageView::RedButton, "No"},
//		{.buttonType = MessageView::GreenButton, .label = "Yes", .action = [this] { Sell(); }, .gemsCount = 10}});
#pragma once

#include "framework/views/PopupView.h"

class MessageView : public PopupView {
public:
	enum ButtonType { RedButton, GreenButton, BlueButton };

	struct Choice {
		ButtonType buttonType = RedButton;
		std::string label;
		std::function<void()> action = {};
		// Paid before the action runs; who has too few is offered gems, and the question stays.
		int gemsCount = 0;
	};

	MessageView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// Title and message are terms to translate, or literal texts. hideAction runs if it closes without an answer,
	// whatever closes it. Forced, it comes at once, over the view that asks.
	void Show(const std::string& title, const std::string& message, bool useTerm, std::vector<Choice> choices,
			  std::function<void()> hideAction = {}, bool isForceShow = false);
	void OnHideStart() override;

private:
	void OnButtonClick(ButtonType type);

	Label* messageText = nullptr;
	std::array<Button*, 3> buttons{};
	std::vector<Choice> choices;
	std::function<void()> hideAction;
};
