/*
 * Shows that a tourney has ended and closes itself after a minute. Show hands in the title and the
 * action of the Home button, and once the view has appeared a countdown rewrites the timer line
 * each second.
 */
#include "events/tourney/LeaderBoardOverPopUp.h"

#include "framework/views/Localized.h"

void LeaderBoardOverPopUp::Build() {
	BuildPopup(900, 930).With([this](Ui panel) {
		panel.Icon("rays").Size(460, 460).At(Anchor::Top, {0, 30})->tint = Color::Hex(0xffd45c, 0.6f);
		panel.Icon("trophy").Size(300, 300).At(Anchor::Top, {0, 110});
		panel.Text("The tourney is over! Your results wait at home.", TextRole::Heading).Do(Localized::Add).Size(760, 150).At(Anchor::Top, {0, 450});
		timerText = panel.Text("", TextRole::Body).Size(760, 60).At(Anchor::Top, {0, 620});
		panel.Button("Home").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] {
			if (goToIslanAction)
				goToIslanAction();
		});
	});
}

void LeaderBoardOverPopUp::Show(const std::string& title, std::function<void()> action) {
	Show([=, this] {
		titleText->SetText(Localized::Translate(title));
		timerText->SetText("");
		goToIslanAction = action;
	});
}

void LeaderBoardOverPopUp::OnViewShowDone() {
	PopupView::OnViewShowDone();
	// A countdown left from an earlier showing would otherwise write into this one and hide it too
	// soon.
	counting.Stop();
	counting = CountDown();
}

Routine LeaderBoardOverPopUp::CountDown() {
	// The first text comes after a second and says 59, the last says 0. A hide from elsewhere ends
	// the loop early.
	for (int left = 60; left > 0 && !HideCalled();) {
		co_await Seconds(1);
		timerText->SetText(Localized::Translate("(The Window will be close in {0} second)"), {std::to_string(--left)});
	}
	Hide();
}
