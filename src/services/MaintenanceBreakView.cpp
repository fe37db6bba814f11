/*
 * Shows a gate with a message and a clock that counts down to the end of the break. Show fills in
 * the message, opens the view and starts Count, which rewrites the clock once a second.
 */
#include "services/MaintenanceBreakView.h"

#include "engine/core/Tween.h"
#include "framework/Extension.h"
#include "framework/TimeManager.h"
#include "framework/views/Localized.h"
#include "services/MaintenanceManager.h"

void MaintenanceBreakView::Build() {
	BuildGate(920, 1000, "Back soon!").With([this](Ui panel) {
		panel.Icon("builder").Size(330, 330).At(Anchor::Top, {0, 130}).Do([](Icon& builder) {
			MoveTo(builder.Object(), builder.Object().position + Vec3(0, 14), 1.2f).With(Ease::InOutSine).ThereAndBack().Repeat();
		});
		messageText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 490}).Size(780, 220);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin - 40}).With([this](Ui row) {
			row.Icon("⏳").Size(90, 90);
			time = row.Text("", TextRole::Title);
		});
	});
}

void MaintenanceBreakView::Show(const MaintenanceBreakConfig& config) {
	messageText->SetText(Localized::Translate(config.message));
	Show();
	Count(config.endDate);
}

Routine MaintenanceBreakView::Count(DateTime end) {
	for (;;) {
		// Two seconds past the end the difference is -2 seconds, which is raised to zero. The loop
		// goes on, and the view doesn't close by itself.
		time->SetText(Extension::FormateTimeSpanForDays(std::max(end - TimeManager::Now(), TimeSpan())));
		co_await Seconds(1);
	}
}
