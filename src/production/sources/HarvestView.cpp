/*
 * Shows a bubble at an item with a title, the steps and a button that carries the price of the
 * next step. It does no work itself: a tap on the button goes out through onButtonClick, and the
 * listener decides what happens and when the bubble closes.
 */
#include "production/sources/HarvestView.h"

#include "engine/ui/Ui.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/currency/CurrencyTimeBase.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"
#include "production/sources/StepBar.h"

void HarvestView::Build() {
	Ui bubble(AddBubble({250, 196}));
	bubble.Object().frame->blocksTouch = true;
	titleText = bubble.Text("", TextRole::Small).Size(220, 40).At(Anchor::Top, {0, 14});
	steps = bubble.Add<StepBar>("Steps").Size(210, 32).At(Anchor::Top, {0, 58});
	button = bubble.Add<PriceButton>("Work", ButtonRole::Primary).Size(210, 88).At(Anchor::Bottom, {0, -12}).OnClick(this, [this] { onButtonClick(); });
}

void HarvestView::Show(const std::string& title, int energy) {
	titleText->SetText(Localized::Translate(title));
	if (CurrencyTimeBase* currency = GameMode::Current().energy)
		button->SetPrice(*currency, Boosts::EnergyPrice(energy), energy);
	else
		button->SetPrice(DataManager::Energy(), 0);
	isOpen = true;
	Show();
}

void HarvestView::Hide(std::function<void()> onHideComplete) {
	BaseItemPopup::Hide(std::move(onHideComplete));
	// Cleared before the signal, so listeners that ask IsOpen get false, and a second Hide doesn't
	// signal again.
	if (std::exchange(isOpen, false))
		onHide();
}
