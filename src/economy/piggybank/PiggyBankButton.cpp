#include "economy/piggybank/PiggyBankButton.h"

#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyBankView.h"
#include "framework/GameplayUIManager.h"

void PiggyBankButton::OnCreate() {
	HudEventButton::OnCreate();
	onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<PiggyBankView>(); });
	PiggyBankManager::Instance()->onChange.Add(this, &PiggyBankButton::Show);
	Show();
}

void PiggyBankButton::Show() {
	const PiggyBankManager& piggy = *PiggyBankManager::Instance();
	const float full = float(piggy.CurrentGemCount()) / float(piggy.Target());
	SetFill(full);
	SetNote(fmt::format("{}%", int(full * 100)));
	CountTo(piggy.GetEndTime());
}
