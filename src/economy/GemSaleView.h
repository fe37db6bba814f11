// A question whether to spend gems on something: the price stands on its button, and what was bought is given in the moment
// in which the gems are taken. Nothing is sold once the seller is gone.
#pragma once

#include "framework/views/PopupView.h"

class PriceButton;

class GemSaleView : public PopupView {
protected:
	void AddBuyButton(Ui panel);
	// Before is a higher price that is struck through.
	void Offer(const Tracked& newSeller, int gems, int before, std::function<void()> success);

private:
	void OnBuyButtonClick();

	PriceButton* buyButton = nullptr;
	Ref<const Tracked> seller;
	std::function<void()> successAction;
};
