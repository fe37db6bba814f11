// Covers the game while the network is away. It stays until someone who reached the network hides it: a retry that fails
// leaves it where it is. Who waits for the network listens to onRetry and keeps what is to be done then.
#pragma once

#include "framework/views/PopupView.h"

class NoInternetView : public PopupView {
public:
	Signal<> onRetry;

	NoInternetView() { enableBackButton = false; }
	void Build() override;
	void OnBackgroundClick() override {}
};
