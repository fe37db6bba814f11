// Asks whether the item under the shovel shall really go.
#pragma once

#include "framework/views/PopupView.h"

class RemoveConformationView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	void Show(int itemId, int level, std::function<void()> yesAction);
	bool IsAbout(int itemId, int level) const { return asked == std::pair(itemId, level); }

private:
	void OnYesButtonClick();

	std::pair<int, int> asked;
	Icon* itemImage = nullptr;
	std::function<void()> yesAction;
};
