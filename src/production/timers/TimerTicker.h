// The countdown over something that takes its time. The end of the wait it offers for nothing.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/DateTime.h"
#include "engine/core/Signal.h"

class Label;

class TimerTicker : public BaseItemPopup {
public:
	Signal<> onSkip;

	void Build() override;
	void SetTimer(TimeSpan left, bool isFree);
	bool AddToLastOpenView() const override { return false; }

private:
	Label* timerText = nullptr;
	SceneObject* skipButton = nullptr;
};
