// Offers to merge an item with all others of its kind, wherever they stand on the board.
#pragma once

#include "framework/views/PopupView.h"

class BaseItem;

class MergePopup : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	void Show(BaseItem& item);

private:
	void OnMergeButton();

	Icon* itemImage = nullptr;
	Ref<BaseItem> item;
};
