// Ends any running job on a board at once, for gems that grow fewer with the time that is left, or for coins while the
// golden timer runs. In the last half minute it costs nothing. A job that ended meanwhile costs nothing either.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class PriceButton;
class TimedJob;

class CompleteActionPopup : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(TimedJob& newJob);
	void Hide() override;

private:
	Routine Count();
	void ShowState();
	void OnOkButton();
	void OnAdButtonClick();
	// False if no ad would help now.
	bool HasAd() const;
	void Finish(int paidGems);
	void OnCancelButton();

	Ref<TimedJob> job;
	Routine counting;
	Label* timerText = nullptr;
	PriceButton* okButton = nullptr;
	Button *cancelButton = nullptr, *adButton = nullptr;
	SceneObject* panelObject = nullptr;
};
