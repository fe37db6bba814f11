// Celebrates a piece of the season that was found for the first time. What it pays is the player's already, and flies to the
// counters when the view closes.
#pragma once

#include "board/items/UnlockRewards.h"
#include "framework/views/CelebrationView.h"

class SeasonalPeaceUnlockView : public CelebrationView {
public:
	SeasonalPeaceUnlockView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	void Show(int itemId, int level, const UnlockRewardsConfig& unlockRewardsConfig);
	void OnHideStart() override;

private:
	Icon* unlockItemImage = nullptr;
	Label* unlockItemName = nullptr;
	SceneObject* rewards = nullptr;
	UnlockRewardsConfig unlockRewards;
};
