// Stands below an instant builder that has been used: how much of its time is left.
#pragma once

#include "board/items/BaseItemPopup.h"

class FillBar;

class BuilderFillbar : public BaseItemPopup {
public:
	void Build() override;
	using BaseItemPopup::Show;
	// Nothing for a new one.
	void Show(int remain, int total);
	bool AddToLastOpenView() const override { return false; }

private:
	FillBar* bar = nullptr;
};
