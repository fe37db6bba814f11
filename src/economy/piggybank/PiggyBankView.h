// What is in the piggy bank, and the hammer for it.
#pragma once

#include "framework/views/PopupView.h"

class CountdownLabel;
class PiggyPicture;

class PiggyBankView : public PopupView {
public:
	PiggyBankView() { manageQueue = true; }
	void Build() override;
	void OnShowStart() override;

private:
	void SetView();
	void OnOkButtonClick();

	PiggyPicture* pig = nullptr;
	FillBar* rectFillBar = nullptr;
	// Where it can be broken, on the bar.
	SceneObject* mark = nullptr;
	Label *fillBarText = nullptr, *description = nullptr, *breakText = nullptr;
	Button* okButton = nullptr;
	CountdownLabel* timerText = nullptr;
};
