// Sells what hangs on a balloon.
#pragma once

#include "economy/GemSaleView.h"

class SpecialOfferPopUp : public GemSaleView {
public:
	void Build() override;
	using BaseView::Show;
	// Hide runs when the window goes, in any case.
	void Show(const Tracked& seller, int itemId, int itemLevel, std::function<void()> success,
			  std::function<void()> hide);
	void OnHideStart() override;

private:
	Icon* itemImage = nullptr;
	Label *itemName = nullptr, *offerText = nullptr;
	std::function<void()> hideAction;
};
