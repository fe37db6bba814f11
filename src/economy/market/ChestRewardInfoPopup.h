// Tells what may be in a chest before it is bought, and how likely each thing is.
#pragma once

#include "framework/views/PopupView.h"

class ChestRewardInfoPopup : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(int itemId, int itemLevel);

private:
	Frame* window = nullptr;
	Icon* contentIcon = nullptr;
	ScrollList* blocks = nullptr;
};
