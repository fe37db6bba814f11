// Explains why it pays to wait for five: they become two, where three become one.
#pragma once

#include "framework/views/PopupView.h"

class SuperMergeView : public PopupView {
public:
	void Build() override;
};
