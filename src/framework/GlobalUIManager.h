// The views that outlast every board: loading, no internet, toasts, information, terms. The first thing that it does is
// to cover the screen with the loading view.
#pragma once

#include "framework/UIManager.h"

class GlobalUIManager : public UIManager<GlobalUIManager> {
public:
	void OnStart() override;
};
