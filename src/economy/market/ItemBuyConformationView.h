// Asks before gems are spent on something.
#pragma once

#include "framework/views/PopupView.h"

class PriceButton;
class RewardSlot;

class ItemBuyConformationView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	// The label is a term. Success runs in the moment in which the gems are taken. Nothing is sold once the seller is
	// gone.
	void Show(const Tracked& seller, const std::string& label, const std::string& picture, int count, int gems,
			  std::function<void()> success);

private:
	void OnBuyButtonClick();

	Label* text = nullptr;
	RewardSlot* slot = nullptr;
	PriceButton* buyButton = nullptr;
	Ref<const Tracked> seller;
	std::function<void()> successAction;
};
