// The store's own question before a purchase. It says plainly that nothing is really sold.
#pragma once

#include "framework/views/PopupView.h"

struct StoreProduct;

class StoreView : public PopupView {
public:
	StoreView() { enableBackButton = true; }
	void Build() override;
	// Over everything. Answers once; closing the window is a no.
	void Ask(const StoreProduct& product, std::function<void(bool buys)> answer);
	void OnHideStart() override;

private:
	void Answer(bool buys);

	Label *name = nullptr, *price = nullptr;
	std::function<void(bool)> answer;
};
