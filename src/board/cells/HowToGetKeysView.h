// Three ways to come by keys, each with a button that shows where to go.
#pragma once

#include "framework/views/PopupView.h"

class HowToGetKeysView : public PopupView {
public:
	void Build() override;
};
