// Shows a castle that rests between two craftings: how long still, how far its next star is, and what it gives then. The
// rest can be ended for gems.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class CastleBeauty;
class PriceButton;
class StarRow;

class CastleLevelUpView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(const CastleBeauty& newCastle);
	void Hide() override;

private:
	// Until the rest is over; then it closes.
	Routine Count();
	void ShowRewards();
	void OnGemButtonClick();

	Ref<const CastleBeauty> castle;
	Routine counting;
	Icon* castleImage = nullptr;
	StarRow* stars = nullptr;
	FillBar* fillBar = nullptr;
	Label *pointText = nullptr, *timerText = nullptr;
	SceneObject* rewards = nullptr;
	PriceButton* gemButton = nullptr;
};
