// The island closes: a friend says goodbye. However this window is left, the player flies home.
#pragma once

#include "framework/views/PopupView.h"

class EventCompletedPopUp : public PopupView {
public:
	EventCompletedPopUp() {
		manageQueue = true;
		queuePriority = 10;
	}
	void Build() override;
	void OnHideStart() override;
};
