// A sheet above the board's views on which things fly. It is always open, though never through Show: what is open that way
// keeps the queue waiting and answers the back key. Touches go through.
#pragma once

#include "framework/views/BaseView.h"

class EffectView : public BaseView {
public:
	EffectView() { blockRayCast = false; }

	void Init() override;
	void Build() override;
};
