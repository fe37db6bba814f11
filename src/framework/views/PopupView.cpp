/*
 * Builds the window that popups share and returns its panel for the content. The animation is
 * added first, because the background and the parts register with it as they are made, in the
 * order in which they come.
 */
#include "framework/views/PopupView.h"

#include "framework/views/Localized.h"
#include "framework/views/PopUpAnimation.h"

Built<Panel> PopupView::BuildPopup(float width, float height, const std::string& title) {
	viewAnimation = Object().AddComponent<PopUpAnimation>("Popup");

	ClickArea* behind = Ui(*this).ClickArea().Fill().OnClick(this, [this](const Touch&) { OnBackgroundClick(); });
	// Lets touches through to the click area below it, which has to receive them for
	// OnBackgroundClick.
	Panel* dim = Ui(behind->Object()).Panel(Look::Dim).Fill().LetsTouchThrough();
	viewAnimation->SetBackground(dim->Object());

	Panel* panel = Ui(*this).Panel(Look::Popup).Size(width, height);
	viewAnimation->AddPart(panel->Object());

	Panel* ribbon = Ui(*panel).Panel(Look::Ribbon).Size(width * 0.8f, 150).At(Anchor::Top, {0, -70});
	// A child of the panel, so it moves with the panel as well as by its own tween.
	viewAnimation->AddPart(ribbon->Object());
	titleText = Ui(*ribbon).Text(title, TextRole::Title).At(Anchor::Center, {0, -12}).Size(width * 0.62f, 100);
	if (!title.empty())
		Localized::Add(*titleText);

	closeButton = Ui(*panel).CloseButton().At(Anchor::TopRight, {30, -30}).OnClick(this, &PopupView::Hide);
	viewAnimation->AddPartAfter(closeButton->Object());
	return {panel->Object(), panel};
}
