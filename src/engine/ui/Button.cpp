#include "engine/ui/Button.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Label.h"

// Longer than a popup takes to open, and than a thumb takes to press twice.
static constexpr double preciousWait = 0.8;

Label* Button::Text() const {
	return Object().GetComponentInChildren<Label>(true);
}

void Button::SetRole(ButtonRole newRole) {
	role = newRole;
	if (Label* label = Text())
		label->SetStyle(Theme::Text(role));
}

void Button::SetText(std::string text) {
	if (Label* label = Text())
		label->SetText(std::move(text));
}

void Button::Click() {
	if (playSound && !clickSound.empty())
		playSound(clickSound);
	onClick();
}

bool Button::Reacts() const {
	return Control::Reacts() && (!isPrecious || Clock::RunningTime() - shownAt > preciousWait);
}

void Button::Arrange() {
	if (!interactable)
		GetFrame().realGray = 1;
}

void Button::Draw(DrawList& list) {
	DrawSurface(list, Theme::Surface(role), pressed ? Color{0.93f, 0.93f, 0.93f} : Color{});
}

void Button::Squeeze(bool down) {
	if (pressed == down)
		return;
	pressed = down;
	motion.Kill();
	Frame& frame = GetFrame();
	if (down) {
		frame.squeeze = 0.93f;
		return;
	}
	motion = Animate(Object(), 0.3f, [&frame, from = frame.squeeze](float t) { frame.squeeze = Lerp(from, 1.f, t); });
	motion.With(Ease::OutBack);
}

void Button::TouchDown(const Touch&) {
	Squeeze(true);
	if (repeatSeconds > 0)
		repeating = Repeat();
}

Routine Button::Repeat() {
	Click();
	co_await Seconds(0.4f);
	while (Reacts()) {
		Click();
		co_await Seconds(repeatSeconds);
	}
}

void Button::TouchUp(const Touch&) {
	Squeeze(false);
	repeating.Stop();
}

void Button::TouchClick(const Touch&) {
	if (repeatSeconds <= 0)
		Click();
}

void Button::TouchExit(const Touch&) {
	Squeeze(false);
	repeating.Stop();
}

void Button::OnEnable() {
	shownAt = Clock::RunningTime();
}

void Button::OnDisable() {
	pressed = false;
	GetFrame().squeeze = 1;
}
