/*
 * Adds a bar below a HudButton that carries a fill, the time left or a short note, and lets the
 * button speak through a bubble. Time goes before note: a note set during a countdown is kept
 * hidden and shows when the countdown ends. CountTo, SetFill and SetNote each finish with
 * ShowPlate, which decides whether the bar is seen.
 */
#include "framework/hud/HudEventButton.h"

#include "engine/draw/BoardCamera.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiEvents.h"
#include "framework/TimeManager.h"
#include "framework/hud/HudFold.h"
#include "framework/widgets/CountdownLabel.h"

void HudEventButton::OnCreate() {
	HudButton::OnCreate();
	bar = Ui(*this).Bar(BarRole::Premium).Size(132, 42).At(Anchor::Bottom, {0, 14}).Hidden().LetsTouchThrough();
	noteText = Ui(*bar).Text("", TextRole::Light).Size(112, 34).Hidden();
	time = Ui(*bar).Add<CountdownLabel>("Time", TextRole::Light).Size(112, 34).Hidden();
	time->onEnd.Add(this, [this] {
		// The old countdown is cleared first, so that a listener of onEnd can start a new one
		// without losing it.
		CountTo({});
		onEnd();
	});
}

void HudEventButton::ShowPlate() {
	// Once SetFill has been called the bar stays, even without time or note.
	bar->Object().SetActive(hasFill || time->Object().IsActiveSelf() || noteText->Object().IsActiveSelf());
}

void HudEventButton::CountTo(DateTime newEnd) {
	end = newEnd;
	time->Object().SetActive(end.IsSet());
	end.IsSet() ? time->CountTo(end) : time->Stop();
	noteText->Object().SetActive(!end.IsSet() && !noteText->Text().empty());
	ShowPlate();
}

void HudEventButton::SetFill(float part) {
	hasFill = true;
	bar->SetValue(part, 0.5f);
	ShowPlate();
}

void HudEventButton::SetNote(const std::string& note) {
	noteText->SetText(note);
	noteText->Object().SetActive(!note.empty() && !time->Object().IsActiveSelf());
	ShowPlate();
}

void HudEventButton::Call(const std::string& text, float seconds) {
	if (callout)
		callout->Destroy();
	// For a button folded away, the bubble hangs on the fold's own button, as the hidden one can't
	// be seen.
	SceneObject& seen = HudFold::Seen(Object());
	// Of those in a fold, one speaks at a time.
	if (SceneObject* other = seen.Find("Call"))
		other->Destroy();
	Ui place(seen);
	// Towards the middle of the screen.
	const bool isAtLeft = Canvas::Place(Object()).Center().x < BoardCamera::Main().canvasSize.x / 2;
	Panel* bubble = place.Panel(Look::Tooltip).Named("Call").At(isAtLeft ? Anchor::Right : Anchor::Left).LetsTouchThrough();
	Label* words = Ui(*bubble).Text(text, TextRole::Body);
	const Vec2 room = Canvas::Place(words->Object()).realSize + Vec2{48, 32};
	bubble->SetSize(room);
	// The pivot is the edge next to the button, so the bubble grows away from it whatever the
	// length of its text.
	bubble->GetFrame().pivot = {isAtLeft ? 0.f : 1.f, 0.5f};
	bubble->Object().position = {isAtLeft ? 22.f : -22.f, 0};
	callout = &bubble->Object();
	callout->scale = {0, 0, 1};
	ScaleTo(*callout, 1, 0.3f).With(Ease::OutBack);
	callout->Destroy(seconds);
	// It isn't in the way of whoever plays on.
	UiEvents::onPointerDown.Add(bubble, [bubble](const Touch&) { bubble->Object().Destroy(); });
}
