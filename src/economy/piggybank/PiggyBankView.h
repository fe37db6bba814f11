// What is in the piggy bank, and the hammer for it.
#pragma once

#include "framework/views/PopupView.h"

class CountdownLabel;

class PiggyBankView : public PopupView {
public:
	PiggyBankView() { manageQueue = true; }
	void Build() override;
	void OnShowStart() override;

private:
	void SetView();
	void OnOkButtonClick();

	Icon* pig = nullptr;
	FillBar* rectFillBar = nullptr;
	Label *fillBarText = nullptr, *description = nullptr;
	Button* okButton = nullptr;
	CountdownLabel* timerText = nullptr;
};
