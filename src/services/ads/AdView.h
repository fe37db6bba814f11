// Stands in for an ad: a friendly picture that says so, runs its seconds and can be closed at any time. Closed early, a
// rewarded one has earned nothing.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"
#include "services/ads/AdStock.h"

class AdView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	// Closed hears whether the ad ran to its end.
	void Show(const AdUnit& unit, AdType type, std::function<void(bool watched)> closed);
	void OnBackgroundClick() override {}
	void OnViewHideDone() override;

private:
	Routine Run(int seconds, bool isRewarded);

	Icon *raysImage = nullptr, *pictureImage = nullptr;
	Label *nameText = nullptr, *sloganText = nullptr, *stateText = nullptr;
	FillBar* timeBar = nullptr;
	Button* goOnButton = nullptr;
	Routine running;
	bool watched = false;
	std::function<void(bool)> onClosed;
};
