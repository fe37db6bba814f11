// Celebrates a new star of a castle, and the look that it brings.
#pragma once

#include "framework/views/CelebrationView.h"

class CastleBeauty;
class StarRow;

class CastleNextLevelView : public CelebrationView {
public:
	CastleNextLevelView() { manageQueue = true; fadesHud = true; }

	void Build() override;
	using BaseView::Show;
	void Show(const CastleBeauty& castle);

private:
	Icon* castleImage = nullptr;
	Label *titleText = nullptr, *nameText = nullptr;
	StarRow* stars = nullptr;
};
