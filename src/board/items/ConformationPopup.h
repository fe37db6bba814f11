// One button over an item: collect it now?
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/Signal.h"

#include <string>

class Button;

class ConformationPopup : public BaseItemPopup {
public:
	Signal<> onConfirm;

	void Build() override;
	using BaseItemPopup::Show;
	void Show(const std::string& buttonText);

private:
	Button* button = nullptr;
};
