/*
 * Shows a title, a message and an OK button. The content travels in an action that runs when the
 * view really opens, so a message that waits in the queue leaves the one on the screen alone.
 */
#include "framework/views/InfoView.h"

#include "framework/GlobalUIManager.h"
#include "framework/views/Localized.h"

void InfoView::Build() {
	BuildPopup(900, 650).With([this](Ui panel) {
		infoMessageText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 130}).Size(780, 270);
		panel.Button("OK").At(Anchor::Bottom, {0, -Theme::margin}).Do(Localized::Add).OnClick(this, &InfoView::OnOKButtonClick);
	});
}

void InfoView::Show(const std::string& title, const std::string& infoMessage, bool isLocalize,
					std::function<void()> newOkAction, bool isForceShow) {
	// Captured by value: the caller's strings may be gone when the queue gets here.
	Show([=, this] {
		titleText->SetText(isLocalize ? Localized::Translate(title) : title);
		infoMessageText->SetText(isLocalize ? Localized::Translate(infoMessage) : infoMessage);
		okAction = newOkAction;
	}, isForceShow);
}

void InfoView::Answer(const std::string& title, const std::string& infoMessage) {
	const GlobalUIManager* views = GlobalUIManager::Instance();
	if (InfoView* info = views ? views->GetView<InfoView>() : nullptr)
		info->Show(title, infoMessage, true, {}, true);
}

void InfoView::OnOKButtonClick() {
	Hide();
	// Called through a copy, since the action may show this view again and so replace okAction
	// while it runs.
	if (const auto action = okAction)
		action();
}
