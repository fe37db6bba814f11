// Explains how a castle gets its stars: which parts it takes, and what each is worth.
#pragma once

#include "framework/views/PopupView.h"

class CastleBeauty;

class HowToUpgradeCastleView : public PopupView {
public:
	void Build() override;
	using BaseView::Show;
	void Show(const CastleBeauty& castle);

private:
	Icon* castleImage = nullptr;
	SceneObject* parts = nullptr;
};
