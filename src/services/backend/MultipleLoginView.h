// Tells the player that the account is played on another device now, and offers to take it back here.
#pragma once

#include "framework/views/PopupView.h"

class MultipleLoginView : public PopupView {
public:
	MultipleLoginView() { manageQueue = true; }
	void Build() override;
	void ShowView(std::function<void()> onRetry);

private:
	void OnRetryButton();

	std::function<void()> onRetry;
};
