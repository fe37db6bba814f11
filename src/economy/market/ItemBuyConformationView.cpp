/*
 * Shows a thing with its count and offers it for gems.
 */
#include "economy/market/ItemBuyConformationView.h"

#include "board/hud/RewardSlot.h"
#include "framework/views/Localized.h"

void ItemBuyConformationView::Build() {
	BuildPopup(820, 800, "Confirm").With([this](Ui panel) {
		slot = panel.Add<RewardSlot>("Thing", 260.f).At(Anchor::Top, {0, 130});
		text = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 410}).Size(680, 130);
		AddBuyButton(panel);
	});
}

// One built window serves each sale: slot and text are empty until they are filled here, before
// seller, price and success go on to Offer.
void ItemBuyConformationView::Show(const Tracked& seller, const std::string& label, const std::string& picture, int count,
								   int gems, std::function<void()> success) {
	text->SetText(Localized::Translate(label));
	slot->Show(picture, fmt::format("x{}", count));
	Offer(seller, gems, 0, std::move(success));
}
