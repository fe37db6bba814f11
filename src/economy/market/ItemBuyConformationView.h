// Asks before gems are spent on something.
#pragma once

#include "economy/GemSaleView.h"

class RewardSlot;

class ItemBuyConformationView : public GemSaleView {
public:
	void Build() override;
	using BaseView::Show;
	// The label is a term.
	void Show(const Tracked& seller, const std::string& label, const std::string& picture, int count, int gems,
			  std::function<void()> success);

private:
	Label* text = nullptr;
	RewardSlot* slot = nullptr;
};
