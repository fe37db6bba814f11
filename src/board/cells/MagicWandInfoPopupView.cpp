/*
 * Shows a count as text and as a bar; Build has to run before Show, which fills both.
 */
#include "board/cells/MagicWandInfoPopupView.h"

#include "engine/ui/Ui.h"

void MagicWandInfoPopupView::Build() {
	Ui(*this).Panel(Look::Counter).Size(300, 84).At(Anchor::Center, {0, -30}).LetsTouchThrough().With([this](Ui ui) {
		fillBar = ui.Bar(BarRole::Premium).Size(214, 52).At(Anchor::Right, {-16, 0});
		numText = ui.Text("", TextRole::Counter).At(Anchor::Center, {34, 0});
		ui.Icon("magic wand").Size(96, 96).At(Anchor::Left, {-20, 0});
	});
}

void MagicWandInfoPopupView::Show(int currentCount, int totalCount) {
	AreaSign::Show();
	numText->SetText("{0}/{1}", {std::to_string(currentCount), std::to_string(totalCount)});
	// A little of it is always seen.
	const float filled = currentCount > 0 && totalCount > 0 ? float(currentCount) / float(totalCount) : 0;
	// 3 of 20 would be 0.15 and shows as 0.2; 25 of 20 stops at a full bar.
	fillBar->SetValue(std::clamp(filled, 0.2f, 1.f), 0.3f);
}
