// Tells what a ruin needs to become a castle: how many of which part, and what that part is merged from.
#pragma once

#include "framework/views/PopupView.h"

class CastleBeauty;

class BuildCastlePopUp : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(const CastleBeauty& castle);

private:
	Icon *castleImage = nullptr, *putItemImage = nullptr;
	SceneObject* preFinalPutItemList = nullptr;
	Label* countText = nullptr;
};
