// Celebrates a new level: a star bursts out of turning light, confetti flies, and what the level brings goes to its
// counters when the player goes on.
#pragma once

#include "board/items/UnlockRewards.h"
#include "framework/views/CelebrationView.h"

class LevelUpView : public CelebrationView {
public:
	LevelUpView() {
		manageQueue = true;
		queuePriority = 1;
	}
	void Build() override;

	using BaseView::Show;
	// The level as it is stored, one below the one that is shown. LevelRewards has paid by then.
	void Show(int newLevel, std::function<void()> onHide = {});
	// The one that is celebrated. The player may have reached a higher one meanwhile.
	int Level() const { return level; }
	void Hide() override;
	void OnBackgroundClick() override;
	void OnViewShowDone() override;
	void OnViewHideDone() override;

private:
	Label* levelText = nullptr;
	SceneObject* rewards = nullptr;
	UnlockRewardsConfig unlockRewards;
	std::function<void()> onHide;
	int level = 0;
	double openedAt = 0;
};
