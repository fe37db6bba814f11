// Over a crop that grows: when it will be ripe, how many harvests are left, and a button for who can't wait.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/DateTime.h"
#include "engine/core/Signal.h"

#include <string>

class Label;
class StepBar;

class HarvestTimerView : public BaseItemPopup {
public:
	Signal<> onHarvestNow;

	void Build() override;
	using BaseItemPopup::Show;
	// The name is a term.
	void ShowView(const std::string& name, const std::string& picture, int harvestCount, int harvestsLeft);
	void SetTimer(TimeSpan left);
	void Hide(std::function<void()> onHideComplete = {}) override;
	bool IsOpen() const { return isOpen; }

private:
	Label *nameText = nullptr, *timerText = nullptr;
	Icon* itemImage = nullptr;
	StepBar* steps = nullptr;
	bool isOpen = false;
};
