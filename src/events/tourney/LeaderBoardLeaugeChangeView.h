// Tells after a tourney whether the player moves to another league.
#pragma once

#include "framework/views/CelebrationView.h"

class LeaderBoardLeaugeChangeView : public CelebrationView {
public:
	LeaderBoardLeaugeChangeView() { manageQueue = true; }
	void Build() override;

	// A term for what that place, from 0 on, leads to.
	static const char* TitleOf(int league, int place);
	// The final place, from 0 on, and the league in which it was reached.
	void ShowView(int playerRank, int currentLeauge);
	void OnViewShowDone() override;

private:
	bool isGood = false;
	Label *titleText = nullptr, *descriptionText = nullptr, *leaugeNameText = nullptr;
	Icon *previousLeaugeImage = nullptr, *currentLeaugeImage = nullptr;
};
