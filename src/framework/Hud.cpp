#include "framework/Hud.h"

#include "engine/ui/Canvas.h"

void Hud::SetFaddIn(bool in) {
	if (!Object().IsActive())
		return;
	fade.Kill();
	Object().frame->blocksTouch = in;
	fade = FadeTo(Object(), in ? 1 : 0, 0.35f).With(Ease::Linear);
}
