// A friend greets the player after a night: the gifts of today and tomorrow, and what has ripened meanwhile.
#pragma once

#include "framework/views/PopupView.h"

class FriendSpeech;
class RewardSlot;

class WelcomeBackView : public PopupView {
public:
	WelcomeBackView() { manageQueue = true, queuePriority = 3; }
	void Build() override;
	void OnShowStart() override;

private:
	void ShowGifts();
	void ShowHarvest();

	FriendSpeech* speech = nullptr;
	SceneObject* gifts = nullptr;
	RewardSlot *today = nullptr, *tomorrow = nullptr;
	Label *taskText = nullptr, *ripeText = nullptr;
	Stack* ripe = nullptr;
};
