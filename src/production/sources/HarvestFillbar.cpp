#include "production/sources/HarvestFillbar.h"

#include "engine/ui/Ui.h"
#include "production/sources/StepBar.h"

void HarvestFillbar::Build() {
	Object().frame->size = {88, 24};
	// Before its source and behind what stands in front of it.
	Object().position = {-0.4f, 0, -0.4f};
	GetComponent<Canvas>()->layer = Layer::ItemLayer;
	steps = Ui(*this).Add<StepBar>("Steps").Fill().LetsTouchThrough();
}

void HarvestFillbar::SetShown(bool isShown) {
	if (std::exchange(isOpen, isShown) == isShown)
		return;
	isShown ? Show() : Hide();
}
