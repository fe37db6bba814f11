// The reward of a tourney: the chest of the place, or a parcel for everybody further down, jumps until the player opens it, and
// what was in it flies out. All of it is the player's already. Below stands the league that the place led to.
#pragma once

#include "board/items/RewardConfig.h"
#include "framework/views/CelebrationView.h"

class LeaderBoardRewardPopup : public CelebrationView {
public:
	LeaderBoardRewardPopup() { manageQueue = true; }
	void Build() override;

	// The place, from 0 on, and the league in which it was reached.
	void ShowView(int rankIndex, int league, const std::vector<RewardConfig>& rewards);
	void OnBackgroundClick() override;
	void OnHideStart() override;

private:
	void OpenChest();
	void PutRewards();

	std::vector<RewardConfig> rewards;
	std::string closedChest;
	bool isOpen = false;
	Tween jumping;
	Icon* chest = nullptr;
	Icon* leagueIcon = nullptr;
	Label *titleText = nullptr, *leagueText = nullptr;
	Button* rewardClaimButton = nullptr;
	SceneObject* rewardImages = nullptr;
};
