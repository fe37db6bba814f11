// Celebrates a new star of a castle, and the look that it brings.
#pragma once

#include "framework/views/BaseView.h"

class CastleBeauty;
class Icon;
class Label;
class StarRow;

class CastleNextLevelView : public BaseView {
public:
	CastleNextLevelView() { manageQueue = true; fadesHud = true; }

	void Build() override;
	using BaseView::Show;
	void Show(const CastleBeauty& castle);

	void OnViewShowDone() override;
	void OnHideStart() override;

private:
	Icon* castleImage = nullptr;
	Label *titleText = nullptr, *nameText = nullptr;
	StarRow* stars = nullptr;
	SceneObject* celebration = nullptr;
};
