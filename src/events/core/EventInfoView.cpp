/*
 * Builds a popup with empty pictures and texts once, and fills them each time an event is shown.
 * The countdown runs to the end date of that event.
 */
#include "events/core/EventInfoView.h"

#include "events/core/EventDates.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

void EventInfoView::Build() {
	BuildPopup(900, 1230).With([this](Ui panel) {
		panel.Panel(Look::Card).Size(790, 560).At(Anchor::Top, {0, 110}).With([this](Ui card) {
			card.Icon("rays").Size(620, 620)->tint = Color::Hex(0xffd45c, 0.6f);
			// Both pictures stay empty until Show names them.
			eventPoster = card.Icon("").Size(330, 330).At(Anchor::Center, {-150, -40});
			friendImage = card.Icon("").Size(380, 380).At(Anchor::Center, {170, 50});
		});
		eventDiscription = panel.Text("", TextRole::Body).Size(780, 220).At(Anchor::Top, {0, 700});
		endTimerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(760, 70).At(Anchor::Top, {0, 938});
		panel.Button("Off we go!").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

void EventInfoView::Show(const Info& info, const EventDates& dates) {
	if (dates.HasEnded())
		return;
	// The operation has its own copies of the texts and the end date, so it doesn't depend on how
	// long the caller keeps his.
	Show([this, info, end = dates.endDate] {
		titleText->SetText(info.title);
		eventPoster->SetPicture(info.poster);
		friendImage->SetPicture(info.who);
		eventDiscription->SetText(info.discription);
		endTimerText->CountTo(end, Localized::Translate("Event ends in:") + " <sprite=2> {0}");
	});
}
