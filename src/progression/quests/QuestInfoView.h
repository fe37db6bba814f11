// Tells what a quest wants and pays, and leads to the place where it can be done.
#pragma once

#include "framework/views/PopupView.h"

class FriendSpeech;
struct QuestConfig;

class QuestInfoView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	void Show(const QuestConfig& quest);
	void OnFindButton();

private:
	void SetDetail();
	void SetItems();

	const QuestConfig* questConfig = nullptr;
	Icon* questIcon = nullptr;
	Label *questTitle = nullptr, *countText = nullptr, *rewardText = nullptr;
	FriendSpeech* speech = nullptr;
	SceneObject* itemParent = nullptr;
	Button* findButton = nullptr;
};
