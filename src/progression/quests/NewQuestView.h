// A friend asks for something. Closed, what is wanted flies to its place on the main screen.
#pragma once

#include "framework/views/PopupView.h"

class FriendSpeech;
struct QuestConfig;

class NewQuestView : public PopupView {
public:
	NewQuestView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	void Show(const QuestConfig& quest);
	void Hide() override;

private:
	const QuestConfig* currentQuestConfig = nullptr;
	Icon* questIcon = nullptr;
	Label *targetText = nullptr, *discriptionText = nullptr;
	FriendSpeech* speech = nullptr;
};
