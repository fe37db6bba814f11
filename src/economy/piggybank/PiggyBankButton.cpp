#include "economy/piggybank/PiggyBankButton.h"

#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyBankView.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"
#include "framework/widgets/CountdownLabel.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"

void PiggyBankButton::OnCreate() {
	HudButton::OnCreate();
	bar = Ui(*this).Bar(BarRole::Premium).Size(138, 40).At(Anchor::Bottom, {0, 12}).LetsTouchThrough();
	percent = Ui(*bar).Text("", TextRole::Light).Size(110, 34);
	timer = Ui(*bar).Add<CountdownLabel>("Time", TextRole::Light).Size(124, 34);
	onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<PiggyBankView>(); });
	PiggyBankManager::Instance()->onChange.Add(this, &PiggyBankButton::SetFillBar);
	SetFillBar();
}

void PiggyBankButton::SetFillBar() {
	const PiggyBankManager& piggy = *PiggyBankManager::Instance();
	const float full = float(piggy.CurrentGemCount()) / float(piggy.Target());
	const bool isRunningOut = piggy.GetEndTime().IsSet();
	bar->SetValue(full);
	percent->SetText(isRunningOut ? "" : fmt::format("{}%", int(full * 100)));
	timer->Object().SetActive(isRunningOut);
	if (isRunningOut)
		timer->CountTo(piggy.GetEndTime());
	badge->ShowRedNotificationIcon(piggy.IsPiggyBankFull());
}
