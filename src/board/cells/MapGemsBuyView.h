// Offers an area for gems.
#pragma once

#include "framework/views/PopupView.h"

class PriceButton;

class MapGemsBuyView : public PopupView {
public:
	void Build() override;
	// Success runs once it is paid.
	void ShowView(int gemsValue, std::function<void()> success);

private:
	void OnBuyButtonClick();

	PriceButton* priceButton = nullptr;
	std::function<void()> successAction;
	int gemsValue = 0;
};
