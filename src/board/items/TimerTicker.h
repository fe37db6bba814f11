// The countdown over something that takes its time. In the last half minute it offers to end the wait for nothing.
#pragma once

#include "board/items/BaseItemPopup.h"
#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "engine/core/Signal.h"

class Button;
class Label;

class TimerTicker : public BaseItemPopup {
public:
	using TickAction = std::function<void(TimeSpan)>;

	// Once a second, with the time left.
	Signal<TimeSpan> onTimerTick;
	// The free end of the wait was chosen; who shows the countdown ends it.
	Signal<> onSkip;

	void Build() override;
	using BaseItemPopup::Show;
	// OnEnd is called at the first tick after the end, which may be at once. The popup stays open then.
	void Show(DateTime endTime, std::function<void()> onStart = {}, std::function<void()> onEnd = {},
			  TickAction onTick = {});
	void Hide(std::function<void()> onHideComplete = {}) override;
	bool AddToLastOpenView() const override { return false; }

	void StopTicking();
	// From Show to Hide or StopTicking, also after the end.
	bool IsTicking() const { return isTicking; }
	TimeSpan RemainTime() const { return remainTime; }
	DateTime Endtime() const { return endtime; }
	void SetTimer(TimeSpan span);

	void ActiveSkipButton();
	void DisableSkipButton();
	bool IsSkipEnable() const;

private:
	Routine Count(std::function<void()> onEnd, TickAction onTick);

	DateTime endtime;
	TimeSpan remainTime;
	bool isTicking = false;
	Routine counting;
	Label* timerText = nullptr;
	Button* skipButton = nullptr;
};
