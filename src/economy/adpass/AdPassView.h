// Shows the tasks of the ad pass with a countdown to the next ones.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class AdPassView : public PopupView {
public:
	void Build() override;
	void OnCreate() override;
	void Show(std::function<void()> action = {}, bool isForceShow = false) override;

private:
	void SetAdPassView();
	void BuildSlot(Ui slots, size_t index);
	void OnClaimButtonClick(size_t index, const Widget& from);
	Routine Count();

	ScrollList* slotParent = nullptr;
	Label* timerText = nullptr;
};
