// Tells the player at home that an island event is over, and leads there once more. It leaves by itself.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class FriendSpeech;
struct RoadEventContent;

class ActiveEventOverPopUp : public PopupView {
public:
	ActiveEventOverPopUp() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// What follows if the player stays at home is the last operation.
	void Show(const RoadEventContent& event, std::function<void()> goToIslanAction, std::function<void()> stayAction);
	void OnViewShowDone() override;
	void OnHideStart() override;
	void OnViewHideDone() override;

private:
	void OnGoToIslandButton();
	Routine CountDown();

	Icon* logoImage = nullptr;
	FriendSpeech* speech = nullptr;
	std::function<void()> goToIslanAction, stayAction;
	Routine counting;
};
