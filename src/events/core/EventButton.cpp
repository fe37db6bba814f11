/*
 * Shows an event's progress, rank and news on its button, and lets points fly to it. OnCreate
 * makes the plates and texts that the setters fill, so it has to run before them. The points plate
 * stays hidden until SetPoints or SetState first has something to show.
 */
#include "events/core/EventButton.h"

#include "engine/ui/Ui.h"
#include "framework/Hud.h"
#include "framework/effects/VFXView.h"
#include "framework/hud/PointingHand.h"
#include "framework/views/Localized.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

// From the lower edge of the button.
static constexpr float timeBelowPoints = 40;

EventButton* EventButton::Add(const std::string& name, int order, const std::string& picture) {
	return Hud::Instance() ? Hud::Instance()->Add<EventButton>(Hud::Events, name, order, picture) : nullptr;
}

void EventButton::OnCreate() {
	HudEventButton::OnCreate();
	pointsPlate = Ui(*this).Bar(BarRole::Premium).Size(132, 40).At(Anchor::Bottom, {0, 4}).Hidden();
	pointsText = Ui(*pointsPlate).Text("", TextRole::Light).Size(112, 34);
	rankText = Ui(*this).Text("", TextRole::Light).Size(80, 42).At(Anchor::TopLeft, {-16, -6}).LetsTouchThrough();
}

void EventButton::SetPoints(int points, int all) {
	// 20 of 50 fills 0.4 of the plate. With nothing to reach, it is full instead of dividing by
	// zero.
	SetState(fmt::format("{}/{}", points, all), all > 0 ? float(points) / float(all) : 1);
}

void EventButton::SetState(const std::string& text, float part) {
	pointsText->SetText(text);
	pointsPlate->Object().SetActive(true);
	// The picture stays in view above both plates, which reach far beyond the button and are pressed like it.
	bar->Object().position.y = timeBelowPoints;
	bar->GetFrame().blocksTouch = bar->takesTouch = pointsPlate->takesTouch = true;
	icon->Object().position.y = -size * 0.14f;
	pointsPlate->SetValue(part, 0.5f);
}

void EventButton::SetRank(int place) {
	// Places count from 0: the first reads "#1".
	rankText->SetText(fmt::format("#{}", place + 1));
}

void EventButton::FlyPoints(Vec3 from, int points, std::function<void(int landed)> onLand, const std::string& flight) {
	VFXView* effects = VFXView::Instance();
	// Without effects nothing can fly, so the whole sum lands at once and the caller's count still
	// comes out right.
	if (!effects)
		return onLand(points);
	CurrencyAnimation& stars = effects->To(flight);
	const std::string key = Object().Name();
	Signal<int, bool>& landing = stars.onObjectAnimationComepleted[key];
	// Landings are kept under the button's name and outlast a flight. Without this, the operation
	// of an earlier flight would be called again for the new shares. The new one is added before
	// the animation starts, so that it misses none.
	landing.RemoveAll(this);
	landing.Add(this, [onLand = std::move(onLand)](int share, bool) { onLand(share); });
	stars.StartAnimation(key, from, points, Object());
}

void EventButton::ShowNews(bool hasNews, float fingerSeconds) {
	// Each call with news hands the badge a higher number, 1, then 2; 0 takes the mark away. With
	// fingerSeconds at 0 there is a mark but no finger, and one that was pointing here leaves.
	badge->ShowRedNotificationIcon(hasNews ? ++news : 0);
	if (hasNews && fingerSeconds > 0)
		PointingHand::Call(Object(), {.reason = PointingHand::Event, .end = End(), .seconds = fingerSeconds});
	else
		PointingHand::Leave(Object());
}

void EventButton::Introduce(const std::string& name) {
	Call(Localized::Translate(name));
}
