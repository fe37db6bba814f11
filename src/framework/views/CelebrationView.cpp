/*
 * Gives a subclass the pieces of a celebration, all placed around the one middle that BuildStage
 * stores. BuildStage comes first, as it also makes the animation to which light, ribbon and button
 * are added. AddConfetti is needed too, because the two hooks at the end switch the confetti on
 * once the view is open and off when it begins to close, without a check.
 */
#include "framework/views/CelebrationView.h"

#include "framework/effects/ParticleEffect.h"
#include "framework/views/Localized.h"

void CelebrationView::BuildStage(Vec2 middleOfLight) {
	middle = middleOfLight;
	viewAnimation = Object().AddComponent<PopUpAnimation>("Zoom");
	ClickArea* behind = Ui(*this).ClickArea().Fill().OnClick(this, [this](const Touch&) { OnBackgroundClick(); });
	// Lies on the click area and lets touches through, so that a tap on the dark still counts as
	// one on the background.
	Panel* dim = Ui(behind->Object()).Panel(Look::Dim).Fill().LetsTouchThrough();
	viewAnimation->SetBackground(dim->Object());
}

void CelebrationView::AddLight(float size, Color tint, float seconds) {
	Icon* light = Ui(*this).Icon("rays").Size(size, size).At(Anchor::Center, middle);
	light->tint = tint;
	// The sign goes into the angle, the size into the duration: -18 seconds become a turn by -360
	// degrees in 18.
	TurnTo(light->Object(), std::copysign(360.f, seconds), std::abs(seconds)).With(Ease::Linear).Repeat();
	viewAnimation->AddPart(light->Object());
}

void CelebrationView::AddConfetti() {
	confetti = Object().AddHiddenChild("Confetti");
	confetti->frame = std::make_unique<Frame>();
	confetti->position = middle;
	confetti->AddComponent<ParticleEffect>("confetti");
}

Label* CelebrationView::AddRibbon(float width, float y, const char* term) {
	Panel* ribbon = Ui(*this).Panel(Look::Ribbon).Size(width, 168).At(Anchor::Center, middle + Vec2{0, y});
	viewAnimation->AddPart(ribbon->Object());
	Label* title = Ui(*ribbon).Text(term, TextRole::Title).At(Anchor::Center, {0, -12}).Size(width - 160, 110);
	// Without a term there is nothing to translate; the caller fills the returned label.
	if (*term)
		Localized::Add(*title);
	return title;
}

void CelebrationView::AddButton(const char* term, float y) {
	Button* button = Ui(*this).Button(term).Do(Localized::Add).Size(460, 150).At(Anchor::Center, middle + Vec2{0, y});
	button->onClick.Add(this, [this] { Hide(); });
	viewAnimation->AddPartAfter(button->Object());
}

void CelebrationView::OnViewShowDone() {
	BaseView::OnViewShowDone();
	confetti->SetActive(true);
}

void CelebrationView::OnHideStart() {
	BaseView::OnHideStart();
	confetti->SetActive(false);
}
