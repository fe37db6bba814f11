// Sells the pass of the running season: what it brings each day, how much more energy there is, and all that it opens along
// the road.
#pragma once

#include "framework/views/PopupView.h"

class SeasonalEvent;

class SeasonalEventPremiumPassBuyPopUp : public PopupView {
public:
	void Build() override;

	using BaseView::Show;
	void Show(SeasonalEvent& season);

private:
	struct Benefit {
		Icon* picture;
		Label* text;
	};
	Benefit AddBenefit(Ui row);
	void OnBuyButtonClick();

	Ref<SeasonalEvent> season;
	Icon* chestImage = nullptr;
	Benefit daily{}, energy{};
	SceneObject* rewards = nullptr;
	Button* buyButton = nullptr;
};
