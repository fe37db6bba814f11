// The strip that shows the whole chain of an item while the player holds it: what he has made already in colour, the rest
// gray and uncertain. In a big moment, a ribbon with a title stands there.
#pragma once

#include "engine/core/Tween.h"
#include "framework/effects/EffectView.h"

class Label;
class Panel;
struct ItemContainer;

class AreaToastMessageView : public EffectView {
public:
	void Build() override;
	void OnStart() override;

	using BaseView::Show;
	// It stays with this item until ResetView.
	void Show(int itemId, int level);
	// A ribbon, with the item's chain below if there is one, until the moment is over or the player holds something.
	void ShowForAMoment(const std::string& headline, const std::string& title, int itemId = -1, int level = 0);
	// The finger has left the screen.
	void ResetView();

private:
	void AddStep(SceneObject& row, int itemId, int level, float size, bool isHeld);

	void Close();

	Panel *strip = nullptr, *ribbon = nullptr;
	Label *headlineText = nullptr, *titleText = nullptr;
	Ref<SceneObject> steps;
	Tween closing;
};
