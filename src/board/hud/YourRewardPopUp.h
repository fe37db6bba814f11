// Shows what the player has won, in a bubble for each of the games to which it belongs.
#pragma once

#include "board/items/RewardConfig.h"
#include "framework/views/PopupView.h"

class YourRewardPopUp : public PopupView {
public:
	using Rewards = std::vector<RewardConfig>;

	void Build() override;

	using BaseView::Show;
	// For the main board, and for the map game. The action runs when the view has gone.
	void Show(const Rewards& normalRewards, const Rewards& metaRewards, std::function<void()> hideAction);
	void OnViewHideDone() override;

private:
	struct Bubble {
		SceneObject* object = nullptr;
		// The latest reward comes first.
		std::vector<Icon*> images;
		void Fill(const Rewards& rewards) const;
	};
	static Bubble AddBubble(Ui row, const std::string& gamePicture);

	Bubble normalRewardBubble, metaRewardBubble;
	std::function<void()> hideAction;
};
