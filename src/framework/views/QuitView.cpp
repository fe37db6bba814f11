/*
 * Asks a yes-or-no question whose texts and action are given with each call. Build lays out empty
 * labels, Show fills them, Yes runs the stored action and No hides the view.
 */
#include "framework/views/QuitView.h"

#include "engine/core/Log.h"
#include "framework/views/Localized.h"

void QuitView::Build() {
	BuildPopup(900, 650).With([this](Ui panel) {
		infoMessageText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 130}).Size(780, 270);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			row.Button("Yes", ButtonRole::Danger).Do(Localized::Add).OnClick(this, &QuitView::OnYesButtonClick);
			row.Button("No").Do(Localized::Add).OnClick(this, &QuitView::Hide);
		});
	});
}

void QuitView::Show(const std::string& title, const std::string& infoMessage, std::function<void()> newYesAction) {
	// The lambda copies the texts and the action, so it doesn't depend on the caller's arguments
	// when it runs.
	Show([=, this] {
		titleText->SetText(Localized::Translate(title));
		infoMessageText->SetText(Localized::Translate(infoMessage));
		yesAction = newYesAction;
	});
}

void QuitView::OnYesButtonClick() {
	if (yesAction)
		yesAction();
	else
		LogError("Pass valid ok action");
}
