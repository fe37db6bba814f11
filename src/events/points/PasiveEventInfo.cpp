#include "events/points/PasiveEventInfo.h"

#include "events/core/RoadEvent.h"
#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

void PasiveEventInfo::Build() {
	BuildPopup(900, 1180).With([this](Ui panel) {
		panel.Panel(Look::Card).Size(790, 560).At(Anchor::Top, {0, 110}).With([this](Ui card) {
			card.Icon("rays").Size(620, 620)->tint = Color::Hex(0xffd45c, 0.6f);
			eventPoster = card.Icon("").Size(330, 330).At(Anchor::Center, {-150, -40});
			friendImage = card.Icon("").Size(380, 380).At(Anchor::Center, {170, 50});
		});
		eventDiscription = panel.Text("", TextRole::Body).Size(760, 170).At(Anchor::Top, {0, 700});
		endTimerText = panel.Add<CountdownLabel>("Timer", TextRole::Heading).Size(760, 70).At(Anchor::Top, {0, 890});
		panel.Button("Off we go!").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

void PasiveEventInfo::Show(const RoadEvent& event) {
	if (event.dates.HasEnded())
		return;
	Show([this, &content = event.content, end = event.dates.endDate] {
		titleText->SetText(Localized::Translate(content.eventName));
		eventPoster->SetPicture(content.logo);
		friendImage->SetPicture(content.walker);
		eventDiscription->SetText(Localized::Translate(content.eventDiscription));
		endTimerText->CountTo(end, Localized::Translate("Event ends in:") + " <sprite=2> {0}");
	});
}
