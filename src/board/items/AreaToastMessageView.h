// The strip that shows the whole chain of an item while the player holds it: what he has made already in colour, the rest
// gray and uncertain.
#pragma once

#include "engine/core/Tween.h"
#include "framework/effects/EffectView.h"

class Panel;
struct ItemContainer;

class AreaToastMessageView : public EffectView {
public:
	void Build() override;
	void OnStart() override;

	using BaseView::Show;
	// It stays with this item until ResetView.
	void Show(int itemId, int level);
	// Under its picture, for a moment, and only until the player holds something.
	void ShowForAMoment(int itemId, int level);
	// The finger has left the screen.
	void ResetView();

private:
	void AddStep(SceneObject& row, int itemId, int level, float size, bool isHeld);

	Panel* strip = nullptr;
	Ref<SceneObject> steps, title;
	Tween closing;
};
