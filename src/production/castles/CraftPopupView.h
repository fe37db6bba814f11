// Offers to make rewards in a castle, with its price in energy.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/Signal.h"

class PriceButton;

class CraftPopupView : public BaseItemPopup {
public:
	Signal<> onCraftButtonClick;

	void Build() override;
	using BaseItemPopup::Show;
	// The price without any discount.
	void Show(int energy);

private:
	PriceButton* button = nullptr;
};
