/*
 * Turns two states, unseen news and a tick, into three pictures that are shown or hidden. The
 * setters change only the state, and ShowMarks derives from it what can be seen.
 */
#include "framework/widgets/ExclamationMarkAnimationView.h"

#include "engine/ui/Ui.h"

void ExclamationMarkAnimationView::OnCreate() {
	Ui ui(*this);
	Icon* light = ui.Icon("rays").Size(170, 170).Hidden();
	light->tint = Color::Hex(0xfff2a0, 0.8f);
	Panel* badge = ui.Panel(Look::Badge).Size(64, 64).Hidden().LetsTouchThrough().With([](Ui inside) {
		inside.Text("!", TextRole::Counter);
	});
	Icon* tick = ui.Icon("circle").Size(68, 68).Hidden().With([](Ui inside) {
		inside.Icon("circle").Size(58, 58).Do([](Icon& disc) { disc.tint = Theme::good; });
		inside.Icon("check").Size(46, 46);
	});
	rays = &light->Object(), notificationIcon = &badge->Object(), rightTick = &tick->Object();

	// It beats now and then. In between, a screen that nobody touches has nothing to paint.
	static const Curve beat{{0, 1}, {0.05f, 1.18f}, {0.1f, 1}, {0.15f, 1.12f}, {0.2f, 1}, {1, 1}};
	// A round takes 5 seconds and the curve moves only up to 0.2, so the beats fill the first
	// second.
	Animate(*notificationIcon, 5, [icon = notificationIcon](float t) {
		const float scale = beat.At(t);
		icon->scale = {scale, scale, 1};
	}).With(Ease::Linear).Repeat();
	ShowMarks();
}

void ExclamationMarkAnimationView::ShowRedNotificationIcon(int newThings) {
	news = newThings;
	// Keeps seen from exceeding news. If 3 were seen and 1 is left, seen becomes 1, and a rise to
	// 2 counts as one new thing.
	seen = std::min(seen, news);
	ShowMarks();
}

void ExclamationMarkAnimationView::GoOutWith(Button& button) {
	button.onClick.Add(this, [this] {
		seen = news;
		ShowMarks();
	});
}

void ExclamationMarkAnimationView::ShowRightNotificationIcon(bool canActive) {
	isTicked = canActive;
	ShowMarks();
}

void ExclamationMarkAnimationView::ShowMarks() {
	// The setters may be called before OnCreate has made the pictures; it calls this again at its
	// end.
	if (!rays)
		return;
	notificationIcon->SetActive(IsNews());
	rightTick->SetActive(isTicked);
	rays->SetActive(IsShown());
}
