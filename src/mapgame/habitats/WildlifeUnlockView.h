// Celebrates an animal that has found its home.
#pragma once

#include "board/items/UnlockRewards.h"
#include "framework/views/CelebrationView.h"

class DailogueCharacterView;

class WildlifeUnlockView : public CelebrationView {
public:
	WildlifeUnlockView() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	// The reward has been paid by then.
	void Show(int itemId, int level, const UnlockRewardsConfig& reward);
	void Hide() override;

private:
	DailogueCharacterView* creature = nullptr;
	Label* creatureName = nullptr;
	SceneObject* rewards = nullptr;
	UnlockRewardsConfig unlockRewards;
};
