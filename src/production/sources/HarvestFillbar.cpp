#include "production/sources/HarvestFillbar.h"

#include "engine/ui/Ui.h"
#include "production/sources/StepBar.h"

void HarvestFillbar::Build() {
	Object().frame->size = {88, 24};
	steps = Ui(*this).Add<StepBar>("Steps").Fill().LetsTouchThrough();
}

void HarvestFillbar::SetShown(bool isShown) {
	if (std::exchange(isOpen, isShown) == isShown)
		return;
	isShown ? Show() : Hide();
}
