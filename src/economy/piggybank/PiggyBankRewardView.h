// Three blows break the pig, and one more tap collects its gems.
#pragma once

#include "framework/views/BaseView.h"

class Icon;
class Label;

class PiggyBankRewardView : public BaseView {
public:
	PiggyBankRewardView() { manageQueue = true, enableBackButton = false, queuePriority = 2; }
	void Build() override;
	void OnShowStart() override;

private:
	void OnTap();

	Icon* pig = nullptr;
	Label *infoText = nullptr, *rewardQuantity = nullptr;
	int blows = 0;
};
