// Celebrates a completed stage of an event's road. Its gems and energy are the player's already; they fly to their counters
// when it closes.
#pragma once

#include "framework/views/CelebrationView.h"

class RoadSlot;

class StageCompletePopUp : public CelebrationView {
public:
	StageCompletePopUp() { manageQueue = true; }
	void Build() override;

	using BaseView::Show;
	void Show(int curruntIndex, int totalIndexCount, int energyCount, int gemCount);
	void OnHideStart() override;

private:
	Label* progressText = nullptr;
	RoadSlot *energyImage = nullptr, *gemImage = nullptr;
	int energy = 0, gems = 0;
};
