// Asks whether the next step of an item shall be done, with its price in energy and the steps that are left.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/Signal.h"

#include <string>

class Label;
class PriceButton;
class StepBar;

class HarvestView : public BaseItemPopup {
public:
	Signal<> onButtonClick;
	// Whoever closed it.
	Signal<> onHide;
	StepBar* steps = nullptr;

	void Build() override;
	using BaseItemPopup::Show;
	// The title is a term. The price is that without any discount.
	void Show(const std::string& title, int energy);
	void Hide(std::function<void()> onHideComplete = {}) override;
	// False as soon as it begins to close.
	bool IsOpen() const { return isOpen; }

private:
	bool isOpen = false;
	Label* titleText = nullptr;
	PriceButton* button = nullptr;
};
