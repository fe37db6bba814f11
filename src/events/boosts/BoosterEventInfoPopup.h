// What a boost does, told by a friend, and how long it runs.
#pragma once

#include "engine/core/DateTime.h"
#include "framework/views/PopupView.h"

class CountdownLabel;

class BoosterEventInfoPopup : public PopupView {
public:
	BoosterEventInfoPopup() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// Forced, over an open window.
	void Show(int eventID, bool isForceShow);

private:
	void SetLayout(int eventID);

	Icon *iconImage = nullptr, *characterImage = nullptr;
	Label *shortDiscription = nullptr, *longDiscription = nullptr;
	CountdownLabel* timerText = nullptr;
	Button* shopButton = nullptr;
};
