/*
 * Says goodbye to an island event and then goes one of two ways: to the island, or on with
 * whatever follows at home. Show keeps an action for each and fills the window; once it is fully
 * shown, a countdown closes it. The button drops the stay action before it hides, so
 * OnViewHideDone finds that action only if the player didn't choose to go.
 */
#include "island/events/ActiveEventOverPopUp.h"

#include "events/core/RoadEvent.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"
#include "progression/friends/FriendSpeech.h"

static constexpr int shownSeconds = 60;

void ActiveEventOverPopUp::Build() {
	BuildPopup(920, 1060).With([this](Ui panel) {
		panel.Icon("rays").Size(560, 560).At(Anchor::Top, {0, 20})->tint = Color::Hex(0xffd45c, 0.6f);
		logoImage = panel.Icon("").Size(380, 380).At(Anchor::Top, {0, 110});
		speech = panel.Add<FriendSpeech>("Speech").Size(800, 310).Do(FriendSpeech::Build).At(Anchor::Top, {0, 510});
		panel.Button("Off to the island!").Do(Localized::Add).Size(560, 150).At(Anchor::Bottom, {0, -Theme::margin})
				.OnClick(this, &ActiveEventOverPopUp::OnGoToIslandButton);
	});
}

void ActiveEventOverPopUp::Show(const RoadEventContent& event, std::function<void()> newGoAction, std::function<void()> newStayAction) {
	Show([this, &event, newGoAction = std::move(newGoAction), newStayAction = std::move(newStayAction)] {
		goToIslanAction = newGoAction;
		stayAction = newStayAction;
		titleText->SetText(Localized::Translate("Farewell"));
		logoImage->SetPicture(event.logo);
		speech->Say(event.walker, "The holidays are over! Come and say goodbye? We'll leave the lights on for you.");
	});
}

void ActiveEventOverPopUp::OnViewShowDone() {
	PopupView::OnViewShowDone();
	counting = CountDown();
}

Routine ActiveEventOverPopUp::CountDown() {
	// The wait comes before the first change: the plain title stands for a second, then it counts
	// from 59 to 0, and at 0 the window hides.
	for (int left = shownSeconds; left > 0;) {
		co_await Seconds(1);
		titleText->SetText(fmt::format("{} {}{}", Localized::Translate("Farewell"), Constant::TimerIcon, --left));
	}
	Hide();
}

void ActiveEventOverPopUp::OnHideStart() {
	PopupView::OnHideStart();
	// Whoever closes the window early would otherwise have the countdown run on behind it and call
	// Hide again.
	counting.Stop();
}

void ActiveEventOverPopUp::OnGoToIslandButton() {
	// A second tap while the window closes must not start the journey twice.
	if (HideCalled())
		return;
	// Emptied before Hide, or the stay action would run as well once the window is gone.
	stayAction = {};
	if (goToIslanAction)
		goToIslanAction();
	Hide();
}

void ActiveEventOverPopUp::OnViewHideDone() {
	// The member is emptied before the call, so the action runs once and may set a new one.
	if (const auto action = std::exchange(stayAction, {}))
		action();
}
