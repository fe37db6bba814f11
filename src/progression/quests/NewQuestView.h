// A friend asks for something. Closed, what is wanted flies to its place on the main screen. What was done before its turn came
// isn't asked for any more.
#pragma once

#include "framework/views/PopupView.h"
#include "framework/views/Question.h"

class FriendSpeech;
struct QuestConfig;

class NewQuestView : public PopupView, public Question {
public:
	NewQuestView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	void Show(const QuestConfig& quest);
	void Hide() override;
	bool IsStillWanted() const override;

private:
	const QuestConfig* currentQuestConfig = nullptr;
	Icon* questIcon = nullptr;
	Label *targetText = nullptr, *discriptionText = nullptr;
	FriendSpeech* speech = nullptr;
};
