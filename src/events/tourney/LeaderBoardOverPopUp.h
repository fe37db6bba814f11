// Tells on another board that a tourney is over, and leads home, where the results wait. It closes by itself.
#pragma once

#include "framework/views/PopupView.h"

class LeaderBoardOverPopUp : public PopupView {
public:
	LeaderBoardOverPopUp() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// The title is a term.
	void Show(const std::string& title, std::function<void()> goToIslanAction);
	void OnViewShowDone() override;

private:
	Routine CountDown();

	Label* timerText = nullptr;
	std::function<void()> goToIslanAction;
	Routine counting;
};
