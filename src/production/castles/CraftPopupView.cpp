/*
 * Shows a bubble with a craft button and passes the press on as a signal.
 */
#include "production/castles/CraftPopupView.h"

#include "engine/ui/Ui.h"
#include "framework/Boosts.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"

void CraftPopupView::Build() {
	Ui bubble(AddBubble({250, 176}));
	bubble.Object().frame->blocksTouch = true;
	bubble.Text("Craft", TextRole::Small).Do(Localized::Add).Size(220, 44).At(Anchor::Top, {0, 14});
	button = bubble.Add<PriceButton>("Craft", ButtonRole::Primary).Size(210, 94).At(Anchor::Bottom, {0, -12}).OnClick(this, [this] {
		// Closes before the signal, so the bubble is gone when the castle reacts.
		Hide();
		onCraftButtonClick();
	});
}

void CraftPopupView::Show(int energy) {
	// Hands over both the boosted price and the plain one.
	button->SetPrice(DataManager::Energy(), Boosts::EnergyPrice(energy), energy);
	Show();
}
