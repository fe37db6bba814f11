// The window of a tourney: its road of rewards, and below it who stands where, with the player's own line always in sight. The
// list tells which places lead to another league. Until the player takes part, it says how.
#pragma once

#include "events/tourney/LeaderBoardEvent.h"
#include "framework/views/PopupView.h"

class CountdownLabel;
class LeaderBoardPlayerInfoView;
class RewardRoad;

class LeaderBoardRewardRoadPopUp : public PopupView {
public:
	LeaderBoardRewardRoadPopUp() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// One showing waits, however often it is called.
	void Show(LeaderBoardEvent& newTourney);
	void OnShowStart() override;
	void OnViewShowDone() override;
	void OnHideStart() override;
	void OnViewHideDone() override;

private:
	void SetView();
	void ShowPoints();
	void SetPlaces();
	void ShowOwnPlace();
	void AddZone(int place);
	void ShowRival(const std::vector<LeaderBoardPlayer>& players);
	void PinOwnPlace();
	void OnPress(int stop);
	void ShowChest(int place, SceneObject& row);

	Ref<LeaderBoardEvent> tourney;
	// Open, or waiting to be.
	bool isWaiting = false;
	// As the road shows them; what was earned since is walked before the player's eyes.
	std::map<int, int> seenPoints;

	Icon* leaugeIconImage = nullptr;
	Label *leaugeTitleText = nullptr, *rivalText = nullptr, *closeStateText = nullptr, *discriptionText = nullptr, *fillBarText = nullptr;
	FillBar* fillbar = nullptr;
	CountdownLabel* timerText = nullptr;
	RewardRoad* road = nullptr;
	ScrollList* places = nullptr;
	SceneObject *leaderBoardCloseState = nullptr, *leaderBoardOpenState = nullptr;
	LeaderBoardPlayerInfoView *topPlayerInfoView = nullptr, *bottomPlayerInfoView = nullptr;
	Ref<SceneObject> ownRow, chestRewards;
};
