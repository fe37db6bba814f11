// Shows an island's special chests, with what is in each for certain and what only with luck. What was taken comes in one
// bubble when the window closes.
#pragma once

#include "framework/views/PopupView.h"
#include "island/shops/ActiveEventSpecialChestBuyManager.h"

class CountdownLabel;
class PriceButton;
class RewardCollector;

class SpecialChestBuyView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;

private:
	struct Slot {
		const SpecialChestConfig* chest = nullptr;
		Icon* icon = nullptr;
		PriceButton* gemButton = nullptr;
		Button* freeButton = nullptr;
		CountdownLabel* timer = nullptr;
	};
	void AddSlot(Ui list, const SpecialChestConfig& chest);
	// Which of the two buttons holds now.
	void SetButtons();
	void GiveItem(const SpecialChestConfig& chest, Icon& from);

	std::vector<Slot> slots;
	RewardCollector* collector = nullptr;
};
