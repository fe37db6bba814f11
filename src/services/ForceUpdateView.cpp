/*
 * Builds a gate with one button, fills its texts from the configuration and opens the configured
 * page on a press. Build must have run before Show, which writes to the labels made there.
 */
#include "services/ForceUpdateView.h"

#include "framework/OpenPage.h"
#include "framework/views/Localized.h"

void ForceUpdateView::Build() {
	BuildGate(920, 1000).With([this](Ui panel) {
		panel.Icon("🎁").Size(300, 300).At(Anchor::Top, {0, 140});
		messageText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 480}).Size(780, 240);
		updateButton = panel.Button("").Named("Update").Size(460, 136).At(Anchor::Bottom, {0, -Theme::margin})
							   .OnClick(this, &ForceUpdateView::OnUpdateButtonClick);
	});
}

void ForceUpdateView::Show(const ForceUpdateConfig& newConfig) {
	// Kept as a copy, because the button reads the address after Show has returned.
	config = newConfig;
	titleText->SetText(Localized::Translate(config.title));
	messageText->SetText(Localized::Translate(config.message));
	updateButton->SetText(Localized::Translate(config.buttonText));
	Show();
}

void ForceUpdateView::OnUpdateButtonClick() const {
	OpenPage(config.androidURL);
}
