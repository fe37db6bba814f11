/*
 * Shows how long the island stays open and closes itself when the countdown ends, or at a tap on
 * OK.
 */
#include "island/events/EventOverTimerPopUp.h"

#include "framework/views/Localized.h"
#include "framework/widgets/CountdownLabel.h"

void EventOverTimerPopUp::Build() {
	BuildPopup(900, 880, "Last Look Around").With([this](Ui panel) {
		panel.Icon("travel balloon").Size(300, 300).At(Anchor::Top, {0, 90});
		panel.Text("All your rewards are on their way home. The island closes in", TextRole::Body).Do(Localized::Add)
				.Size(760, 130).At(Anchor::Top, {0, 400});
		timerText = panel.Add<CountdownLabel>("Timer", TextRole::Title).Size(500, 110).At(Anchor::Top, {0, 530});
		panel.Button("OK").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
		// Added once in Build, so it serves each later Show without piling up.
		timerText->onEnd.Add(this, [this] { Hide(); });
	});
}

void EventOverTimerPopUp::Show(DateTime endTime) {
	Show([this, endTime] {
		// Without an end time the label is stopped, so that no count from an earlier Show runs on.
		endTime.IsSet() ? timerText->CountTo(endTime) : timerText->Stop();
	});
}
