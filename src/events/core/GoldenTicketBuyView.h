// Sells the pass of an event: all that it opens along the road, and its price.
//
//	view->Show(stages, "Prime Pass", event.PassPrice(), WhileAlive(this, [this] { BuyPass(); }));
#pragma once

#include "events/core/RoadProgress.h"
#include "framework/views/PopupView.h"

class GoldenTicketBuyView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	// The title is a term. The operation takes the payment.
	void Show(const RewardStages& stages, const std::string& title, const std::string& price, std::function<void()> okAction);

private:
	void OnGemBuyButtonClick();

	SceneObject* rewards = nullptr;
	Button* buyButton = nullptr;
	std::function<void()> okAction;
};
