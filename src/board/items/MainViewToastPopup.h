// A short text in a speech bubble over something, which stays when other popups open.
#pragma once

#include "board/items/BaseItemPopup.h"

#include <string>

class Label;

class MainViewToastPopup : public BaseItemPopup {
public:
	void Build() override;
	using BaseItemPopup::Show;
	void Show(const std::string& term);
	bool AddToLastOpenView() const override { return false; }

private:
	Label* message = nullptr;
};
