// Asks once more before the progress in one place takes that of the other.
#pragma once

#include "framework/views/PopupView.h"

class ProgressOverrideView : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	// From the account to this device, or the other way.
	void Show(bool isServerSync, std::function<void()> overrideAction);

private:
	void OnOverrideButton();

	Stack *serverToLocalObject = nullptr, *localToServerObject = nullptr;
	std::function<void()> overrideAction;
};
