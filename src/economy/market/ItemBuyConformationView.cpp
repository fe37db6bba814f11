#include "economy/market/ItemBuyConformationView.h"

#include "board/hud/RewardSlot.h"
#include "framework/data/DataManager.h"
#include "framework/views/Localized.h"
#include "framework/widgets/PriceButton.h"

void ItemBuyConformationView::Build() {
	BuildPopup(820, 800, "Confirm").With([this](Ui panel) {
		slot = panel.Add<RewardSlot>("Thing", 260.f).At(Anchor::Top, {0, 130});
		text = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 410}).Size(680, 130);
		buyButton = panel.Add<PriceButton>("Buy").Size(440, 136).At(Anchor::Bottom, {0, -Theme::margin})
							.OnClick(this, &ItemBuyConformationView::OnBuyButtonClick);
	});
}

void ItemBuyConformationView::Show(const Tracked& newSeller, const std::string& label, const std::string& picture, int count,
								   int gems, std::function<void()> success) {
	seller = &newSeller;
	text->SetText(Localized::Translate(label));
	slot->Show(picture, fmt::format("×{}", count));
	buyButton->SetPrice(DataManager::Gems(), gems);
	successAction = std::move(success);
	Show(std::function<void()>(), true);
}

void ItemBuyConformationView::OnBuyButtonClick() {
	if (!successAction)
		return;
	if (!seller)
		return Hide();
	DataManager::Gems().Add(-buyButton->Amount(), [this] {
		std::exchange(successAction, {})();
		Hide();
	}, buyButton->Object().WorldPosition());
}
