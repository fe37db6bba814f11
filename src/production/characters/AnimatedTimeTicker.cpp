/*
 * Shows the progress of a wait in a bubble: a coloured picture fills up over its pale copy. Build
 * makes the parts that the other methods use, Show sets the picture, and SetTimer updates text,
 * filling and button on each call. isOpen keeps repeated calls of Show and Hide from starting
 * either again.
 */
#include "production/characters/AnimatedTimeTicker.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/Localized.h"
#include "production/TimedJob.h"

void AnimatedTimeTicker::Build() {
	Ui bubble(AddBubble({136, 150}));
	pale = bubble.Icon("").Size(100, 100).At(Anchor::Top, {0, 10});
	pale->gray = 1;
	pale->tint = Color::Hex(0xffffff, 0.35f);
	done = bubble.Icon("").Size(100, 100).At(Anchor::Top, {0, 10});
	done->fill = Icon::FromBottom;
	timerText = bubble.Text("", TextRole::Small).Size(126, 38).At(Anchor::Bottom, {0, -6});
	hourGlass = bubble.Icon("⏳").Size(50, 50).At(Anchor::Center, {58, -62});
	adIcon = bubble.Icon("video").Size(50, 50).At(Anchor::TopLeft, {-14, -14}).Hidden();
	skipButton = &Ui(*this).Button(LocalizationKeyConstant::FREE).Do(Localized::Add).Size(180, 84).At(Anchor::Top, {0, -88})
						  .OnClick(this, [this] { onSkip(); }).Hidden()->Object();
}

void AnimatedTimeTicker::Show(const std::string& picture) {
	pale->SetPicture(picture);
	done->SetPicture(picture);
	if (!std::exchange(isOpen, true))
		Show();
}

void AnimatedTimeTicker::SetTimer(TimeSpan left, TimeSpan whole) {
	timerText->SetText(Extension::FormateTimeSpanForDaysInTwoDigit(left));
	// With 30 of 120 seconds left, 0.75 is filled. The lower bound of one second avoids a division
	// by zero.
	done->amount = std::clamp(1 - float(left.TotalSeconds() / std::max(1., whole.TotalSeconds())), 0.f, 1.f);
	skipButton->SetActive(left <= TimedJob::freeTime);
	// Without the button the bubble is smaller.
	SetScale(skipButton->IsActiveSelf() ? 1 : 0.66f);
	// The old turn must end before the angle is reset, or it would go on turning the glass along
	// with the new one.
	turning.Kill();
	hourGlass->Object().rotation = 0;
	turning = TurnTo(hourGlass->Object(), 180, 0.5f).With(Ease::InOutSine).InPassing();
}

void AnimatedTimeTicker::SetAdIcon(bool isShown) {
	adIcon->Object().SetActive(isShown);
}

void AnimatedTimeTicker::Hide(std::function<void()> onHideComplete) {
	if (std::exchange(isOpen, false))
		BaseItemPopup::Hide(std::move(onHideComplete));
}
