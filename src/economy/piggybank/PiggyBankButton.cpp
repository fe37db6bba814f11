/*
 * Shows the piggy bank's fill, percentage and end time on a HUD button, and refreshes them when
 * the bank or the language changes.
 */
#include "economy/piggybank/PiggyBankButton.h"

#include "economy/piggybank/PiggyBankManager.h"
#include "economy/piggybank/PiggyBankView.h"
#include "framework/GameplayUIManager.h"
#include "framework/MergeLocalization.h"
#include "framework/NumberText.h"

void PiggyBankButton::OnCreate() {
	HudEventButton::OnCreate();
	onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<PiggyBankView>(); });
	PiggyBankManager::Instance()->onChange.Add(this, &PiggyBankButton::Show);
	MergeLocalization::onLanguageChange.Add(this, &PiggyBankButton::Show);
	Show();
}

void PiggyBankButton::Show() {
	const PiggyBankManager& piggy = *PiggyBankManager::Instance();
	// Dividing as floats keeps the fraction: 30 gems of 120 give a fill of 0.25 and a note of 25
	// percent.
	const float full = float(piggy.CurrentGemCount()) / float(piggy.Target());
	SetFill(full);
	SetNote(NumberText::Percent(int(full * 100)));
	CountTo(piggy.GetEndTime());
}
