// Three blows break the pig, and one more tap collects its gems.
#pragma once

#include "framework/views/BaseView.h"

class Icon;
class Label;
class PiggyPicture;

class PiggyBankRewardView : public BaseView {
public:
	PiggyBankRewardView() { manageQueue = true, enableBackButton = false, queuePriority = 2; }
	void Build() override;
	void OnShowStart() override;

private:
	void OnTap();

	void BurstOpen();

	PiggyPicture* pig = nullptr;
	Icon* gems = nullptr;
	Label *infoText = nullptr, *rewardQuantity = nullptr;
	int blows = 0;
};
