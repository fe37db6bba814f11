// Who made the game. The list moves by itself and rests while a finger is on it.
#pragma once

#include "framework/views/PopupView.h"

class CreditView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;
	void OnFrame() override;

private:
	ScrollList* content = nullptr;
	float rest = 0;
};
