/*
 * Shows healing progress as a text that changes at once and a bar that glides after it.
 */
#include "events/season/TileHealPopup.h"

#include "engine/ui/Ui.h"

void TileHealPopup::Build() {
	Object().frame->size = {190, 76};
	Ui ui(*this);
	fillBar = ui.Bar(BarRole::Progress).Size(150, 50).At(Anchor::Right);
	healPointText = Ui(*fillBar).Text("", TextRole::Light).Size(120, 44).At(Anchor::Center, {10, 0});
	ui.Icon("lucky clover").Size(74, 74).At(Anchor::Left);
	// Two neighbours may show theirs.
	SetScale(0.7f);
}

void TileHealPopup::Show(int done, int target) {
	if (!IsActive())
		Show();
	healPointText->SetText(fmt::format("{}/{}", done, target));
	filling.Kill();
	// Starts from the value now shown, so an interrupted bar doesn't jump. A target of 0 counts as
	// 1 in the division.
	filling = Animate(Object(), 0.6f, [this, from = shown, to = float(done) / float(std::max(target, 1))](float t) {
		shown = Lerp(from, to, t);
		fillBar->SetValue(shown);
	});
}
