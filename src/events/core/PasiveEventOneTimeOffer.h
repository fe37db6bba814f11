// After an event, offers the first stage that the player missed for gems.
#pragma once

#include "events/core/RoadProgress.h"
#include "framework/views/PopupView.h"

class PriceButton;
class RoadSlot;

class PasiveEventOneTimeOffer : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	// The first operation takes the payment, and hides the view when it was paid. The other one follows however it is left.
	void Show(const EventRewardConfig& stage, bool isTicketBuy, std::function<void()> okAction, std::function<void()> closeAction);
	void OnViewHideDone() override;

private:
	RoadSlot *normal = nullptr, *ticket = nullptr;
	PriceButton* buyButton = nullptr;
	std::function<void()> okAction, closeAction;
};
