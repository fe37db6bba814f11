// The ways to open a bubble before it bursts. Nothing is paid for one that is gone.
#pragma once

#include "framework/views/PopupView.h"

class BurstTimerBubbleItem;
class CountdownLabel;
class Currency;
class PriceButton;

class BurstTimerBubbleItemOpenView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(BurstTimerBubbleItem& newItem);

private:
	void SetButtons();
	void Pay(Currency& currency, int amount);
	void OnAdButtonClick();

	Ref<BurstTimerBubbleItem> item;
	Icon* rewardImage = nullptr;
	CountdownLabel* timerText = nullptr;
	Button* adButton = nullptr;
	PriceButton *coinButton = nullptr, *gemButton = nullptr;
};
