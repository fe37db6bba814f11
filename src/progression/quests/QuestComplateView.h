// A quest is done: its friend says thanks, and the reward flies to its counters. A new friend and a finished castle are
// celebrated with their name.
#pragma once

#include "framework/views/PopupView.h"

class FriendSpeech;
struct QuestConfig;

class QuestComplateView : public PopupView {
public:
	// Comes before the next quest.
	QuestComplateView() {
		manageQueue = true;
		queuePriority = 1;
	}
	void Build() override;

	using BaseView::Show;
	// The reward has been paid by the caller. Who never heard what the friend wanted hears it now. A friend who came long ahead
	// isn't new any more.
	void Show(const QuestConfig& quest, bool wasAsked, bool isAhead = false);
	void Hide() override;
	void OnViewShowDone() override;

private:
	const QuestConfig* currentQuestConfig = nullptr;
	Icon* rewardIcon = nullptr;
	Label *nameText = nullptr, *rewardText = nullptr;
	FriendSpeech* speech = nullptr;
	SceneObject* celebration = nullptr;
};
