#include "production/sources/HarvestView.h"

#include "engine/ui/Ui.h"
#include "framework/Boosts.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"
#include "production/sources/StepBar.h"

void HarvestView::Build() {
	Ui bubble(AddBubble({250, 196}));
	bubble.Object().frame->blocksTouch = true;
	titleText = bubble.Text("", TextRole::Small).Size(220, 40).At(Anchor::Top, {0, 14});
	steps = bubble.Add<StepBar>("Steps").Size(210, 32).At(Anchor::Top, {0, 58});
	button = bubble.Button("").Named("Work").Size(210, 88).At(Anchor::Bottom, {0, -12}).OnClick(this, [this] { onButtonClick(); });
}

void HarvestView::Show(const std::string& title, int energy) {
	titleText->SetText(Localized::Translate(title));
	const int price = Boosts::EnergyPrice(energy);
	button->SetText(price == energy ? fmt::format("{}{}", Constant::EnergyIcon, energy)
									: fmt::format("{}<s>{}</s> {}", Constant::EnergyIcon, energy, price));
	isOpen = true;
	Show();
}

void HarvestView::Hide(std::function<void()> onHideComplete) {
	BaseItemPopup::Hide(std::move(onHideComplete));
	if (std::exchange(isOpen, false))
		onHide();
}
