// Sells what hangs on a balloon.
#pragma once

#include "framework/views/PopupView.h"

class PriceButton;

class SpecialOfferPopUp : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	// Success runs in the moment in which the gems are taken; hide when the window goes, in any case. Nothing is sold
	// once the seller is gone.
	void Show(const Tracked& seller, int itemId, int itemLevel, std::function<void()> success,
			  std::function<void()> hide);
	void OnHideStart() override;

private:
	void OnBuyButtonClick();

	Icon* itemImage = nullptr;
	Label *itemName = nullptr, *offerText = nullptr;
	PriceButton* buyButton = nullptr;
	Ref<const Tracked> seller;
	std::function<void()> successAction, hideAction;
};
