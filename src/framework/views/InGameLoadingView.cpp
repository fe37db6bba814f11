/*
 * Shows a card with a turning flower and a message, and doesn't lose a call to close that comes
 * too early. Hide notes such a call in hidesWhenOpen, and OnViewShowDone makes up for it.
 */
#include "framework/views/InGameLoadingView.h"

#include "engine/ui/Ui.h"
#include "framework/views/PopUpAnimation.h"

void InGameLoadingView::Build() {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Popup");
	Panel* dim = Ui(*this).Panel(Look::Dim).Fill();
	viewAnimation->SetBackground(dim->Object());
	Panel* card = Ui(*this).Panel(Look::Popup).Size(620, 420).With([this](Ui panel) {
		panel.Icon("🌻").Size(170, 170).At(Anchor::Center, {0, -70}).Do([](Icon& flower) {
			TurnTo(flower.Object(), 360, 2.5f).With(Ease::InOutSine).Repeat();
		});
		loadingText = panel.Text("", TextRole::Heading).At(Anchor::Bottom, {0, -36}).Size(510, 136);
	});
	viewAnimation->AddPart(card->Object());
}

void InGameLoadingView::Show(const std::string& message) {
	// A call left over from an earlier showing must not close this one.
	hidesWhenOpen = false;
	loadingText->SetText(message);
	Show();
}

void InGameLoadingView::Hide() {
	// Noted before the base class is called, which ignores the call during an animation.
	hidesWhenOpen = IsActive() && HideCalled();
	BaseView::Hide();
}

void InGameLoadingView::OnViewShowDone() {
	if (hidesWhenOpen)
		After(Object(), 0, [this] { Hide(); });
}
