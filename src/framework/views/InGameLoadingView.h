// Covers a running game while it waits for an answer, such as the sign-in's, and says for what.
#pragma once

#include "framework/views/BaseView.h"

class Label;

class InGameLoadingView : public BaseView {
public:
	InGameLoadingView() { enableBackButton = false; }
	void Build() override;

	using BaseView::Show;
	void Show(const std::string& message);
	// An answer may come while the view is still opening; it closes as soon as it can then.
	void Hide() override;
	void OnViewShowDone() override;

private:
	bool hidesWhenOpen = false;
	Label* loadingText = nullptr;
};
