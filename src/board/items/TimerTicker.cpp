/*
 * Counts down to a fixed end time and tells listeners about each tick. Show starts a routine that
 * works out the time left anew from the clock each second, so late ticks don't add up. The skip
 * button only sends onSkip; the countdown itself runs on until someone stops it.
 */
#include "board/items/TimerTicker.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/TimeManager.h"
#include "framework/views/Localized.h"

static constexpr TimeSpan freeSkip = TimeSpan::FromSeconds(30);

void TimerTicker::Build() {
	Ui bubble(AddBubble({210, 66}));
	timerText = bubble.Text("", TextRole::Small).Size(180, 50);
	skipButton = Ui(*this).Button(LocalizationKeyConstant::FREE).Do(Localized::Add).Size(180, 84).At(Anchor::Top, {0, -88})
						 .OnClick(this, [this] { onSkip(); }).Hidden();
}

void TimerTicker::Show(DateTime endTime, std::function<void()> onStart, std::function<void()> onEnd, TickAction onTick) {
	endtime = endTime;
	// The button may still be there from an earlier countdown.
	DisableSkipButton();
	SetTimer(endTime - TimeManager::Now());
	Show();
	// Comes before isTicking is set, since it clears that flag, and ends the old countdown without
	// its onEnd.
	StopTicking();
	isTicking = true;
	if (onStart)
		onStart();
	counting = Count(std::move(onEnd), std::move(onTick));
}

Routine TimerTicker::Count(std::function<void()> onEnd, TickAction onTick) {
	// The time left is stored even when the loop ends, so RemainTime is then zero or less.
	while ((remainTime = endtime - TimeManager::Now()) > TimeSpan{}) {
		SetTimer(remainTime);
		if (remainTime <= freeSkip)
			ActiveSkipButton();
		if (onTick)
			onTick(remainTime);
		onTimerTick(remainTime);
		co_await Seconds(1);
	}
	if (onEnd)
		onEnd();
}

void TimerTicker::Hide(std::function<void()> onHideComplete) {
	StopTicking();
	BaseItemPopup::Hide(std::move(onHideComplete));
}

void TimerTicker::StopTicking() {
	counting.Stop();
	isTicking = false;
}

void TimerTicker::SetTimer(TimeSpan span) {
	timerText->SetText(Constant::TimerIcon + Extension::FormateTimeSpan(span));
}

void TimerTicker::ActiveSkipButton() {
	skipButton->Object().SetActive(true);
}

void TimerTicker::DisableSkipButton() {
	skipButton->Object().SetActive(false);
}

bool TimerTicker::IsSkipEnable() const {
	return skipButton->Object().IsActiveSelf();
}
