/*
 * Shows the time that its caller hands in through SetTimer; it doesn't count by itself, and its
 * button only raises onSkip.
 */
#include "production/timers/TimerTicker.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/Localized.h"

void TimerTicker::Build() {
	Ui bubble(AddBubble({210, 66}));
	timerText = bubble.Text("", TextRole::Small).Size(180, 50);
	skipButton = &Ui(*this).Button(LocalizationKeyConstant::FREE).Do(Localized::Add).Size(180, 84).At(Anchor::Top, {0, -88})
						  .OnClick(this, [this] { onSkip(); }).Hidden()->Object();
}

void TimerTicker::SetTimer(TimeSpan left, bool isFree) {
	timerText->SetText(Constant::TimerIcon + Extension::FormateTimeSpan(left));
	skipButton->SetActive(isFree);
	// Without the button the ticker shrinks to 72 percent.
	SetScale(isFree ? 1 : 0.72f);
}
