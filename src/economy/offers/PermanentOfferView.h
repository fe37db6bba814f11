// Packs that can always be bought. The record "PermanentOffer" lists them: energy first, then gems, then coins.
#pragma once

#include "framework/views/PopupView.h"

class PermanentOfferView : public PopupView {
public:
	void Build() override;
	// With that pack in view.
	void ShowSlot(int index);
	void OnShowStart() override;
	void OnHideStart() override;

private:
	ScrollList* list = nullptr;
	int slot = 0;
};
