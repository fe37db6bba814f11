/*
 * Asks the player something with up to three coloured buttons. Show brings the choices, and when
 * the view opens it switches on and arranges just the buttons they name. A tap runs the action of
 * its choice, after payment if that costs gems. If the view closes without a choice, the hide
 * action runs instead.
 */
#include "framework/views/MessageView.h"

#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"

// Indexed by ButtonType, so the order must match that of the type.
static constexpr ButtonRole roles[]{ButtonRole::Danger, ButtonRole::Primary, ButtonRole::Secondary};

void MessageView::Build() {
	BuildPopup(900, 700).With([this](Ui panel) {
		messageText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 130}).Size(780, 320);
		panel.Row().At(Anchor::Bottom, {0, -Theme::margin}).With([this](Ui row) {
			buttons = {row.Button("", roles[RedButton]).Named("RedButton"), row.Button("", roles[GreenButton]).Named("GreenButton"),
					   row.Button("", roles[BlueButton]).Named("BlueButton")};
		});
		for (ButtonType type : {RedButton, GreenButton, BlueButton})
			buttons[type]->onClick.Add(this, [this, type] { OnButtonClick(type); });
	});
}

void MessageView::Show(const std::string& title, const std::string& message, bool useTerm, std::vector<Choice> newChoices,
					   std::function<void()> newHideAction, bool isForceShow) {
	Show([=, this] {
		choices = newChoices;
		hideAction = newHideAction;
		titleText->SetText(useTerm ? Localized::Translate(title) : title);
		messageText->SetText(useTerm ? Localized::Translate(message) : message);

		for (Button* button : buttons)
			button->Object().SetActive(false);
		// Shares the row so that buttons and gaps fill it. If the room were 800 and the gap 20,
		// two choices would get 820 / 2 - 20 = 390 each.
		const float room = 900 - 2 * Theme::margin, width = (room + Theme::gap) / float(choices.size()) - Theme::gap;
		for (const Choice& choice : choices) {
			Button& button = *buttons[choice.buttonType];
			button.SetRole(choice.gemsCount > 0 ? ButtonRole::Premium : roles[choice.buttonType]);
			button.SetText(choice.label);
			button.SetSize({std::min(width, Theme::buttonSize.x), Theme::buttonSize.y});
			// Puts the buttons in the order of the choices, whatever their colours.
			button.Object().SetAsLastSibling();
			button.Object().SetActive(true);
		}
	}, isForceShow);
}

void MessageView::OnButtonClick(ButtonType type) {
	const auto found = std::find_if(choices.begin(), choices.end(), [=](const Choice& c) { return c.buttonType == type; });
	if (found == choices.end())
		return Hide();
	// The action is copied, because it may show this view anew and replace the choices that found
	// points into.
	const auto finish = [this, action = found->action] {
		// Emptied before hiding, or OnHideStart would take the question for unanswered.
		hideAction = {};
		if (action)
			action();
		Hide();
	};
	if (found->gemsCount == 0)
		finish();
	else
		DataManager::Gems().Add(-found->gemsCount, finish, buttons[type]->Object().WorldPosition());
}

void MessageView::OnHideStart() {
	PopupView::OnHideStart();
	// Taken out before it is called, so it can't run a second time.
	if (const auto unanswered = std::exchange(hideAction, {}))
		unanswered();
}
