// How many keys there are of those that an area needs.
#pragma once

#include "board/cells/AreaSign.h"

class FillBar;
class Label;

class MagicWandInfoPopupView : public AreaSign {
public:
	void Build();
	void Show(int currentCount, int totalCount);

private:
	FillBar* fillBar = nullptr;
	Label* numText = nullptr;
};
