// The last minutes of an island event: how long the island stays open.
#pragma once

#include "engine/core/DateTime.h"
#include "framework/views/PopupView.h"

class CountdownLabel;

class EventOverTimerPopUp : public PopupView {
public:
	EventOverTimerPopUp() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// Not set: it stays until it is closed.
	void Show(DateTime endTime);

private:
	CountdownLabel* timerText = nullptr;
};
