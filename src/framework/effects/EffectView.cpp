#include "framework/effects/EffectView.h"

#include "engine/ui/Canvas.h"

void EffectView::Init() {
	Object().SetActive(true);
	BaseView::Init();
}

void EffectView::Build() {
	// Above the board's views, below those of the whole game.
	Object().AddComponent<Canvas>(50);
	Object().frame->blocksTouch = false;
}
