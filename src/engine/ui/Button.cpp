/*
 * Turns touches into clicks, one at release or many while held, and tells which touches came too
 * early for what the button now asks. For that, begunAt holds the time from which its present
 * meaning counts; enabling, a new role and WaitForThumb move it on, and IsMeant compares with it.
 */
#include "engine/ui/Button.h"

#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Label.h"

// Longer than a popup takes to open, and than a thumb takes to press twice.
static constexpr double priceWait = 0.8;
// Between two taps of one that goes on tapping.
static constexpr double slowThumb = 1.6;

Label* Button::Text() const {
	return Object().GetComponentInChildren<Label>(true);
}

void Button::SetRole(ButtonRole newRole) {
	if (std::exchange(role, newRole) != newRole)
		BeginAnew();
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

// A button with a price enabled at 10.0 takes nothing up to 10.8, and later only touches that
// began at 10.0 or after. Buttons that neither cost nor take anything pass at once.
bool Button::IsMeant(double since) const {
	const bool hasPrice = role == ButtonRole::Coins || role == ButtonRole::Premium || role == ButtonRole::Money;
	if (hasPrice && Clock::RunningTime() - begunAt <= priceWait)
		return false;
	return begunAt <= since || !(hasPrice || givesAway || role == ButtonRole::Danger);
}

void Button::WaitForThumb() {
	begunAt = Clock::RunningTime() + slowThumb;
}

void Button::BeginAnew() {
	// WaitForThumb may have set a time still to come; it must not be cut short.
	begunAt = std::max(begunAt, Clock::RunningTime());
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
	// Starts from the present squeeze, so a release during another motion doesn't jump.
	motion = Animate(Object(), 0.3f, [&frame, from = frame.squeeze](float t) { frame.squeeze = Lerp(from, 1.f, t); });
	motion.With(Ease::OutBack);
}

void Button::TouchRefused() {
	motion.Kill();
	motion = Animate(Object(), 0.35f, [&frame = GetFrame()](float t) {
		frame.squeeze = 1 - 0.06f * std::sin(t * 4 * 3.14159f) * (1 - t);
	});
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
	// A repeating button has clicked since the press; the release must not add another.
	if (repeatSeconds <= 0)
		Click();
}

void Button::TouchExit(const Touch&) {
	Squeeze(false);
	repeating.Stop();
}

void Button::OnEnable() {
	BeginAnew();
}

void Button::OnDisable() {
	pressed = false;
	GetFrame().squeeze = 1;
}
