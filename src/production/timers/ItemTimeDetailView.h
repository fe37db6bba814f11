// Offers to start a job: how long it takes, a button that sends a builder, and one that calls an instant builder when no
// other is free.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/Signal.h"

class Button;
class Label;
class TimedJob;

class ItemTimeDetailView : public BaseItemPopup {
public:
	Signal<> onTimerButton;

	void Build() override;
	// Closes when that begins, whoever began it. The price is none on the main board.
	void Offer(TimedJob& newJob, int newEnergy = 0);
	void Show() override;

	void OnFrame() override;

private:
	void ShowTime();

	TimedJob* job = nullptr;
	int energy = 0;
	Label* timerText = nullptr;
	Button *timerButton = nullptr, *instantBuilderButton = nullptr;
};
