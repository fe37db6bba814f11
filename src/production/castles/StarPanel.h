// The stars of a building, below it on the board.
#pragma once

#include "board/items/BaseItemPopup.h"

class StarRow;

class StarPanel : public BaseItemPopup {
public:
	void Build() override {}
	bool AddToLastOpenView() const override { return false; }
	void SetStars(int count);
	// Hides without a value.
	void ShowStars(std::optional<float> value);
	void Highlight(bool isOn);

private:
	StarRow* stars = nullptr;
};
