// What a castle gives with each of its stars.
#pragma once

#include "framework/views/PopupView.h"

class CastleBeauty;

class CastleRewardInfoView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(const CastleBeauty& castle);

private:
	ScrollList* slots = nullptr;
};
