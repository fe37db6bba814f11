// Ends any running job on a board at once, for gems that grow fewer with the time that is left, or for coins while the
// golden timer runs. In the last half minute it costs nothing. Who opens it says what the buttons do; the popup charges.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class CompleteActionPopup : public PopupView {
public:
	using Action = std::function<void()>;

	struct Job {
		DateTime endTime;
		Action okAction;
		// Gives the job up. Without one, there is no such button.
		Action cancelAction = {};
		// Whether the button says that the last half minute is free, and what it does then.
		bool showFree = true;
		Action skipAction = {};
		// For the reports: a source, or a building.
		bool isSourceItem = false;
	};

	void Build() override;
	using BaseView::Show;
	void Show(const Job& newJob);
	void Hide() override;

private:
	Routine Count();
	TimeSpan TimeLeft() const;
	bool IsFree() const;
	void ShowState();
	void OnOkButton();
	void OnCancelButton();

	Job job;
	Routine counting;
	Label* timerText = nullptr;
	Button *okButton = nullptr, *cancelButton = nullptr;
};
