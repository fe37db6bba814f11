// The landmark store below the board: all that could stand in place of a landmark, which comes first. A tap puts one there
// to look at.
#pragma once

#include "framework/views/PopupView.h"

struct ItemIdAndLevelConfig;

class MetaLandmarkExchangeView : public PopupView {
public:
	MetaLandmarkExchangeView();

	void Build() override;
	void OnShowStart() override;
	void OnHideStart() override;

	void Refresh();

private:
	void AddSlot(const ItemIdAndLevelConfig& which, int count);

	ScrollList* list = nullptr;
};
