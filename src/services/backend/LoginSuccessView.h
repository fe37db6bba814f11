// The player has signed in.
#pragma once

#include "framework/views/PopupView.h"

class LoginSuccessView : public PopupView {
public:
	void Build() override;
};
