// All leagues, the highest on top, and in which one the player is.
#pragma once

#include "framework/views/PopupView.h"

class LeaderBoardLeaugeInfoView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;

private:
	struct Slot {
		SceneObject *partical, *currentLeaugeText;
		Panel* card;
	};
	// From the lowest league on.
	std::vector<Slot> slots;
	ScrollList* list = nullptr;
	Label* bottomText = nullptr;
};
