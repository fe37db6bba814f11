/*
 * Builds and fills the bubble over a growing crop. ShowView sets what stays fixed while it is
 * open, SetTimer renews the remaining time, and the button only raises onHarvestNow, leaving the
 * action to the listener.
 */
#include "production/crops/HarvestTimerView.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/Localized.h"
#include "production/sources/StepBar.h"

void HarvestTimerView::Build() {
	Ui bubble(AddBubble({320, 274}));
	bubble.Object().frame->blocksTouch = true;
	nameText = bubble.Text("", TextRole::Small).Size(290, 42).At(Anchor::Top, {0, 12});
	itemImage = bubble.Icon("").Size(96, 96).At(Anchor::TopLeft, {22, 58});
	timerText = bubble.Text("", TextRole::Heading).Size(170, 50).At(Anchor::TopRight, {-20, 58});
	steps = bubble.Add<StepBar>("Steps").Size(170, 32).At(Anchor::TopRight, {-20, 116});
	bubble.Button("Harvest now", ButtonRole::Premium).Do(Localized::Add).Size(280, 92).At(Anchor::Bottom, {0, -12})
			.OnClick(this, [this] { onHarvestNow(); });
}

void HarvestTimerView::ShowView(const std::string& name, const std::string& picture, int harvestCount, int harvestsLeft) {
	nameText->SetText(Localized::Translate(name));
	itemImage->SetPicture(picture);
	// The size is the number of harvests in all, the count those still to come: 3 and 2 after the
	// first of three.
	steps->SetSize(harvestCount);
	steps->SetCount(harvestsLeft);
	isOpen = true;
	Show();
}

void HarvestTimerView::SetTimer(TimeSpan left) {
	timerText->SetText(Constant::TimerIcon + Extension::FormateTimeSpanForDaysInTwoDigit(left));
}

void HarvestTimerView::Hide(std::function<void()> onHideComplete) {
	// Hiding a closed bubble does nothing, so the crop can call this whenever it ripens;
	// onHideComplete isn't called in that case.
	if (std::exchange(isOpen, false))
		BaseItemPopup::Hide(std::move(onHideComplete));
}
