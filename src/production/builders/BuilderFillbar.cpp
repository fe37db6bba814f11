/*
 * Shows what is left as a share: 15 of 60 fills a quarter, 60 of 60 changes nothing.
 */
#include "production/builders/BuilderFillbar.h"

#include "engine/ui/Ui.h"

void BuilderFillbar::Build() {
	Object().frame->size = {88, 24};
	bar = Ui(*this).Bar(BarRole::Time).Fill().LetsTouchThrough();
}

void BuilderFillbar::Show(int remain, int total) {
	if (remain >= total)
		return;
	bar->SetValue(float(std::max(0, remain)) / float(total), 0.5f);
	if (!IsActive())
		Show();
}
