// For developers: all items of the game; a tap puts one on the board.
#pragma once

#include "framework/views/PopupView.h"

class DeveloperItemsView : public PopupView {
public:
	void Build() override;
	// The pictures are made when they are first looked at.
	void OnShowStart() override;

private:
	ScrollList* list = nullptr;
};
